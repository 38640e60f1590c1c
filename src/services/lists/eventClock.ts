import { useCallback, useEffect, useState, useSyncExternalStore } from 'react';
import { createEventEmitter } from '@/core/hooks/createEventEmitter';
import { useLatest } from '@/core/hooks/useLatest';
import { serviceNow } from '@/core/serviceTime';
import { minute, second } from '@/core/times';
import { appState } from '@/platform/appState';
import { outdateAnswers } from '../api/fetchToken';

export type EventTimes = { start_at: number; finish_at: number };

/** Everybody sees an event begin in the same moment. What the devices then ask for, they ask for within this time… */
const SPREAD = 20 * second;
/** …and not before the services see it, too: their time is known to the second. */
const MARGIN = 2 * second;
/** Chat rooms are asked every four seconds, so they gain nothing from more. */
const SHORT_SPREAD = 4 * second;

/** When the next of these events begins or ends. At that very moment nothing has changed yet. */
function getNextBell(events: readonly EventTimes[], now: number): number {
  let next = Infinity;
  for (const { start_at, finish_at } of events) {
    if (start_at >= now && start_at < next) next = start_at;
    if (finish_at >= now && finish_at < next) next = finish_at;
  }
  return next;
}

/** The same, or when the next day begins. */
const getNextChange = (events: readonly EventTimes[], now: number): number =>
  Math.min(getNextBell(events, now), new Date(now).setHours(24, 0, 0, 0));

/** Events that are shown somewhere, when they were last looked at, and when that was by the device's clock. */
type Watch = {
  events: readonly EventTimes[];
  /** Moments that mean nothing to the services. */
  isSilent: boolean;
  look: () => void;
  lookedAt: number;
  deviceLookedAt: number;
};

const watches = new Set<Watch>();
const bells = createEventEmitter();
let timer: ReturnType<typeof setTimeout> | undefined;
let due = Infinity;

function rest(): void {
  clearTimeout(timer);
  due = Infinity;
}

function wakeAt(change: number): void {
  if (change >= due || appState.current !== 'active') return;
  due = change;
  clearTimeout(timer);
  // Either clock may be set right meanwhile.
  timer = setTimeout(look, Math.min(change + 1 - serviceNow(), minute));
}

function ring(): void {
  outdateAnswers();
  bells.emit();
}

const ringLater = (): void => void setTimeout(ring, MARGIN + Math.random() * SPREAD);

/** Whether an event began or ended since the last look. Who took the time for later than it was then rang too soon. */
function hasRung({ events, lookedAt, deviceLookedAt }: Watch, now: number, deviceNow: number): boolean {
  const trulyLookedAt = deviceLookedAt + now - deviceNow;
  return getNextBell(events, Math.min(lookedAt, trulyLookedAt + MARGIN)) < now;
}

function look(tell = ringLater): void {
  rest();
  const now = serviceNow();
  const deviceNow = Date.now();
  if ([...watches].some((watch) => !watch.isSilent && hasRung(watch, now, deviceNow))) tell();
  for (const watch of watches) {
    watch.lookedAt = now;
    watch.deviceLookedAt = deviceNow;
    wakeAt(getNextChange(watch.events, now));
    watch.look();
  }
}

// Nobody else comes back in the same moment. It rings at once, so that what is asked anew after a while away is asked once.
appState.subscribe((status) => (status === 'active' ? look(ring) : rest()));

/**
 * A time at which these events stand as they do now. It stays the same until one begins or ends, or the day does.
 * Nothing is asked anew for silent ones.
 */
export function useEventsTime(events: readonly EventTimes[], isSilent = false): number {
  const watch = useCallback(
    (onChange: () => void) => {
      const one = { events, isSilent, look: onChange, lookedAt: serviceNow(), deviceLookedAt: Date.now() };
      watches.add(one);
      wakeAt(getNextChange(events, one.lookedAt));
      return () => {
        // Renewed events take its place, maybe just after a bell that nobody has heard yet.
        if (appState.current === 'active' && hasRung(one, serviceNow(), Date.now())) look();
        watches.delete(one);
        if (watches.size === 0) rest();
      };
    },
    [events, isSilent],
  );
  return useSyncExternalStore(watch, () => getNextChange(events, serviceNow()) - 1);
}

/** For what has to be asked anew once an event has begun or ended: told a little later, on each device at another time. */
export function useEventBell(onBell: () => unknown, enabled = true): void {
  const latest = useLatest({ onBell });
  useEffect(() => {
    if (!enabled) return undefined;
    const listener = bells.addListener(() => void latest.onBell());
    return () => listener.remove();
  }, [latest, enabled]);
}

/** Follows what changes for everybody at once some seconds later, on each device at another time: for what then asks. */
export function useSpreadOut<Value>(value: Value): Value {
  const [followed, setFollowed] = useState(value);
  const isBehind = followed !== value;
  useEffect(() => {
    if (!isBehind) return undefined;
    const change = setTimeout(() => setFollowed(value), Math.random() * SHORT_SPREAD);
    return () => clearTimeout(change);
  }, [isBehind, value]);
  return followed;
}
