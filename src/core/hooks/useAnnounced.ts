import { useEffect } from 'react';
import { announce } from '@/platform/announce';
import { useIsSeen } from './useIsSeen';

/** Says a text that has come by itself to those who hear the screen. */
export function useAnnounced(text: string | undefined): void {
  const isSeen = useIsSeen();
  useEffect(() => {
    if (text && isSeen) announce(text);
  }, [text, isSeen]);
}
