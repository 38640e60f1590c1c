import { useEffect, useState } from 'react';
import { useIsSeen } from '@/core/hooks';
import { serviceNow } from '@/core/serviceTime';

/** So many rows can be drawn without holding up a touch. */
const STEP = 1;
const PAUSE = 80;
/** More than that is no conversation to follow, but a return after a while. */
const MOST = 30;

/**
 * On a busy night a look brings many messages at once. They come into the list a few at a time, as if each had just
 * been said. `isUrgent` ends the waiting for all up to the message it tells.
 */
export function usePaced<Item>(
  items: Item[],
  keyOf: (item: Item) => string,
  isUrgent: (item: Item) => boolean,
): Item[] {
  /** The newest that is shown. */
  const [edge, setEdge] = useState(() => lastKey(items, keyOf));
  const shown = items.findLastIndex((item) => keyOf(item) === edge) + 1;
  const waiting = items.length - shown;
  const urgent = items.findLastIndex(isUrgent) + 1;
  const isPaced = shown > 0 && waiting > STEP && waiting <= MOST;
  const end = isPaced ? Math.max(urgent, shown + STEP) : items.length;
  const next = end > 0 ? keyOf(items[end - 1]!) : '';

  const isAll = end === items.length;
  if (isAll && next !== edge) setEdge(next);
  useEffect(() => {
    if (isAll) return undefined;
    const timer = setTimeout(() => setEdge(next), PAUSE);
    return () => clearTimeout(timer);
  }, [isAll, next]);

  return isAll ? items : items.slice(0, end);
}

/** When the reader last turned to this screen, or away from it. What had been said by then needs no pace. */
export function useTurnedAt(): number {
  const isLooking = useIsSeen();
  const [turn, setTurn] = useState(() => ({ isLooking, at: serviceNow() }));
  if (turn.isLooking !== isLooking) setTurn({ isLooking, at: serviceNow() });
  return turn.at;
}

const lastKey = <Item>(items: Item[], keyOf: (item: Item) => string): string => {
  const last = items.at(-1);
  return last === undefined ? '' : keyOf(last);
};
