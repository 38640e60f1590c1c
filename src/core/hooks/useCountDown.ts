/*
 * Turns the time left until an end into a label, once or every second. The end is compared with
 * `serviceNow()`, the rest is split into parts, and a format makes the text. The hook repeats this
 * on an interval until nothing is left.
 */
import { useEffect, useState } from 'react';
import { serviceNow } from '../serviceTime';
import { times } from '../times';
import { useLatest } from './useLatest';

type CountDownParts = { d: number; h: number; m: number; s: number };
type CountDownFormat = (parts: CountDownParts) => string;
/** A date of any kind: what counts is its epoch time. */
type CountDownEnd = { valueOf(): number } | null | undefined;

/**
 * Keeps a part to two digits: 5 gives "05", and anything above 99 gives "99".
 */
const twoDigits = (value: number): string => String(Math.min(99, Math.max(0, value))).padStart(2, '0');

/** "1 days 01:01:01" */
export const formatCountDown: CountDownFormat = ({ d, h, m, s }) =>
  `${d > 0 ? `${d} days ` : ''}${[h, m, s].map(twoDigits).join(':')}`;

/**
 * Never below zero, so an end in the past reads as no time left.
 */
const remainingTo = (end: { valueOf(): number }): number => Math.max(0, end.valueOf() - serviceNow());

/**
 * Each part takes what the larger units leave over, rounded down: 2500 ms gives 2 seconds and
 * zeros.
 */
const toParts = (ms: number): CountDownParts => ({
  d: Math.floor(ms / times.day),
  h: Math.floor((ms % times.day) / times.hour),
  m: Math.floor((ms % times.hour) / times.minute),
  s: Math.floor((ms % times.minute) / times.second),
});

/** The label of the time left. */
export const countDown = (end: CountDownEnd, format: CountDownFormat = formatCountDown): string =>
  end ? format(toParts(remainingTo(end))) : '00:00:00';

/** The time left until `end`, every second; `onChange` gets it as a date counted from the epoch. */
export function useCountDown(
  end: CountDownEnd,
  format: CountDownFormat = formatCountDown,
  onChange?: (remaining: Date) => void,
): string {
  // Without an end the caller's format still writes the zeros, unlike in `countDown`.
  const [label, setLabel] = useState(() => (end ? countDown(end, format) : format(toParts(0))));
  const latest = useLatest({ end, format, onChange });
  // A number, so that a new date object for the same moment doesn't restart the interval.
  const endTime = end?.valueOf();
  useEffect(() => {
    if (endTime === undefined) return undefined;
    const timer = setInterval(() => {
      const remaining = remainingTo(endTime);
      latest.onChange?.(new Date(remaining));
      // The tick that finds zero is the last, but still reports it and sets the label.
      if (remaining === 0) clearInterval(timer);
      setLabel(latest.format(toParts(remaining)));
    }, times.second);
    return () => clearInterval(timer);
  }, [endTime, latest]);
  return label;
}
