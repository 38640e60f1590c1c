import { useEffect } from 'react';
import { backHandler } from '@/platform/backHandler';
import { useLatest } from './useLatest';

/** Hears the hardware back button while mounted; true consumes the press, which else goes on to older handlers. */
export function useBackHandler(onPress: () => boolean | void): void {
  const latest = useLatest({ onPress });
  useEffect(() => {
    const subscription = backHandler.subscribe(() => latest.onPress() === true);
    return () => subscription.remove();
  }, [latest]);
}
