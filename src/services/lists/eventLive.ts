import { useMemo } from 'react';
import { serviceNow } from '@/core/serviceTime';
import { useEventsTime, type EventTimes } from './eventClock';

type EventNow = { isEventNow: boolean; isPastEvent: boolean; isPastFinishEvent: boolean };

/** Where a moment stands to an event; times that are not a number make every answer false. */
export const IsEventNow = (start: number, finish: number, now = serviceNow()): EventNow => ({
  isEventNow: now > start && now < finish,
  isPastEvent: now > start,
  isPastFinishEvent: now > finish,
});

/** Whether an event is live, kept current to the moment of its start and its finish. */
export function useEventLive({ start_at, finish_at }: EventTimes): EventNow {
  const now = useEventsTime(useMemo(() => [{ start_at, finish_at }], [start_at, finish_at]));
  return useMemo(() => IsEventNow(start_at, finish_at, now), [start_at, finish_at, now]);
}

/** Whether a moment has passed that is no event's beginning or end. */
export function useIsPast(moment: number): boolean {
  return (
    useEventsTime(
      useMemo(() => [{ start_at: moment, finish_at: moment }], [moment]),
      true,
    ) > moment
  );
}

/** Those of the events that are live, the same list until one begins or ends. */
export function useLiveEvents<Event extends EventTimes>(events: readonly Event[]): Event[] {
  const now = useEventsTime(events);
  return useMemo(
    () => events.filter(({ start_at, finish_at }) => IsEventNow(start_at, finish_at, now).isEventNow),
    [events, now],
  );
}
