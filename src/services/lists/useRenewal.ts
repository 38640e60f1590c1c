import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useEventByAppActiveAfterDuration } from '@/core/hooks/useEventByAppActiveAfterDuration';
import { useLatest } from '@/core/hooks/useLatest';
import { minute } from '@/core/times';
import { useEventBell } from './eventClock';

type Renewable = { data: unknown; renew: () => unknown };

/**
 * Asks anew for what a page shows when that comes to the front, after a minute away, and when an event begins or ends.
 */
export function useRenewal({ data, renew }: Renewable): void {
  const latest = useLatest({ data, renew });
  const isSeen = useIsFocused();
  useEffect(() => {
    if (isSeen && latest.data) void latest.renew();
  }, [isSeen, latest]);
  useEventByAppActiveAfterDuration({ duration: minute, onEvent: renew });
  useEventBell(renew);
}
