import { useIsFocused } from '@react-navigation/native';
import { Activity, useEffect, useState, type ReactElement } from 'react';
import { minute } from '@/core/times';

/** Later it might show another day. */
const LIFETIME = 5 * minute;

/** A tab that nobody has opened yet is drawn without running: it asks for nothing, and stands there when it is opened. */
export function Prepared({ children }: { children: ReactElement }) {
  const isFocused = useIsFocused();
  const [isOpened, setOpened] = useState(isFocused);
  const [isOutdated, setOutdated] = useState(false);
  if (isFocused && !isOpened) setOpened(true);

  useEffect(() => {
    if (isOpened) return undefined;
    const timer = setTimeout(() => setOutdated(true), LIFETIME);
    return () => clearTimeout(timer);
  }, [isOpened]);

  if (isOutdated && !isOpened) return null;
  return <Activity mode={isOpened ? 'visible' : 'hidden'}>{children}</Activity>;
}
