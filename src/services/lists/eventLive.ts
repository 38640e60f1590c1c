import { useEffect, useState } from 'react';
import { logLine } from '@/core/crashLog';
import { second } from '@/core/times';
import { useFightsCheckTimerAddListener } from './checkTimer';

interface EventNow {
  isEventNow: boolean;
  isPastEvent: boolean;
  isPastFinishEvent: boolean;
  /** Ms until the start and until the finish, 0 once they have passed. */
  beforeStart: number;
  beforeEnd: number;
}

/** Where the current moment stands to an event; times that are not a number make every answer false. */
export function IsEventNow(start: number, finish: number): EventNow {
  const now = Date.now();
  return {
    isEventNow: now > start && now < finish,
    isPastEvent: now > start,
    isPastFinishEvent: now > finish,
    beforeStart: Math.max(start - now, 0),
    beforeEnd: Math.max(finish - now, 0),
  };
}

type Times = { start_at: number; finish_at: number };

const look = ({ start_at, finish_at }: Times) => ({ start_at, finish_at, ...IsEventNow(start_at, finish_at) });

/** Whether an event is live, kept current to the moment of its start and its finish. */
export function useEventLive({
  start_at,
  finish_at,
}: Times): Pick<EventNow, 'isEventNow' | 'isPastEvent' | 'isPastFinishEvent'> {
  const { addListener, checkTimeUpdate } = useFightsCheckTimerAddListener();
  const [shown, setShown] = useState(() => look({ start_at, finish_at }));
  // A recycled card shows another event: its answer must not be the one before for even a frame.
  if (!Object.is(shown.start_at, start_at) || !Object.is(shown.finish_at, finish_at)) {
    setShown(look({ start_at, finish_at }));
  }
  const { isEventNow, isPastEvent, isPastFinishEvent } = shown;

  useEffect(() => {
    if (isPastFinishEvent) return undefined;
    const timers: ReturnType<typeof setTimeout>[] = [];
    const check = () => {
      const now = look({ start_at, finish_at });
      if (now.isEventNow !== isEventNow || now.isPastEvent !== isPastEvent || now.isPastFinishEvent) {
        setShown(now);
        return;
      }
      const left = isPastEvent ? now.beforeEnd : now.beforeStart;
      if (!(left < checkTimeUpdate)) return;
      logLine(`${isPastEvent ? 'finish' : 'start'} through ${left / second}`);
      // At the very millisecond nothing has changed yet.
      timers.push(setTimeout(check, left + 1));
    };
    check();
    const subscription = addListener(check);
    return () => {
      subscription.remove();
      timers.forEach(clearTimeout);
    };
  }, [start_at, finish_at, isEventNow, isPastEvent, isPastFinishEvent, addListener, checkTimeUpdate]);

  return { isEventNow, isPastEvent, isPastFinishEvent };
}
