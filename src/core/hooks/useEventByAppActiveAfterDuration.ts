/*
 * Notes the time whenever the app leaves the front, and compares it with the clock on return.
 */
import { useLayoutEffect } from 'react';
import { appState } from '@/platform/appState';
import { useLatest } from './useLatest';
import { useStateRef } from './useStateRef';

/** Calls `onEvent` when the app comes back after more than `duration` ms. */
export function useEventByAppActiveAfterDuration({
  duration,
  onEvent,
}: {
  duration: number;
  onEvent: () => unknown;
}): void {
  const latest = useLatest({ onEvent });
  // `Infinity` makes the difference negative, so an 'active' before the app ever left calls
  // nothing.
  const away = useStateRef({ since: Infinity });
  useLayoutEffect(() => {
    const subscription = appState.subscribe((status) => {
      // Every state but 'active' sets the time anew, so going from 'inactive' to 'background'
      // counts from the latter.
      if (status !== 'active') away.since = Date.now();
      else if (Date.now() - away.since > duration) latest.onEvent();
    });
    return () => subscription.remove();
  }, [away, duration, latest]);
}
