import { useEffect, useState } from 'react';
import { times } from '@/core/times';

/** So long at most one section holds back those below it. */
export const REVEAL_PATIENCE = 5 * times.second;

/** True from the first moment that isn't busy, until the key changes. */
export function useSettled(isBusy: boolean, key: string): boolean {
  const [held, setHeld] = useState({ key, isSettled: !isBusy });
  if (held.key !== key) {
    setHeld({ key, isSettled: false });
    return false;
  }
  if (!isBusy && !held.isSettled) setHeld({ key, isSettled: true });
  return held.isSettled;
}

/** True once the patience with this key is over. */
export function useIsOverdue(key: string): boolean {
  const [overdue, setOverdue] = useState<string>();
  useEffect(() => {
    const timer = setTimeout(() => setOverdue(key), REVEAL_PATIENCE);
    return () => clearTimeout(timer);
  }, [key]);
  return overdue === key;
}

/** How many flags are true before the first that isn't. */
export function countLeading(flags: readonly boolean[]): number {
  const first = flags.indexOf(false);
  return first < 0 ? flags.length : first;
}

/** Follows the level one step a frame, so that no touch waits for more than one section; nobody waits for unseen ones. */
export function useStepByStep(level: number, isSeen: boolean): number {
  const [shown, setShown] = useState(0);
  if (shown > level) setShown(level);
  const isNextDue = isSeen && shown < level;
  useEffect(() => {
    if (!isNextDue) return undefined;
    const frame = requestAnimationFrame(() => setShown(shown + 1));
    return () => cancelAnimationFrame(frame);
  }, [isNextDue, shown]);
  return Math.min(shown, level);
}
