import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { second } from '@/core/times';

/** So long after the first tab was opened the others are drawn and loaded, too. */
const PAUSE = second;

/** The `lazy` of tabs within a tab: whoever changes from one to the other finds it there. */
export function useLazyTabs(): boolean {
  const isFocused = useIsFocused();
  const [isLazy, setLazy] = useState(true);
  useEffect(() => {
    if (!isFocused) return undefined;
    const timer = setTimeout(() => setLazy(false), PAUSE);
    return () => clearTimeout(timer);
  }, [isFocused]);
  return isLazy;
}
