import type { Remark } from './known';
import { MOST_KEPT } from './mostKept';

/** When the oldest was written that somebody has before them; nothing while they can't tell. */
export type HowFar = () => number | undefined;

/** Who reads a list how far back: that stays, and some hundred more. */
export function createReaders() {
  const readers = new Set<HowFar>();
  return {
    add(howFar: HowFar): () => void {
      readers.add(howFar);
      return () => void readers.delete(howFar);
    },
    /** Since when all has to stay; nothing where that is about as much as there is. */
    keptSince(items: readonly Remark[]): number | undefined {
      if (items.length <= 1.5 * MOST_KEPT) return undefined;
      const oldest = Math.min(...[...readers].map((howFar) => howFar() ?? Infinity));
      const gonePast = items.findIndex(({ created_at }) => created_at < oldest);
      const isLong = gonePast >= 0 && items.length > gonePast + 1.5 * MOST_KEPT;
      return isLong ? items[gonePast + MOST_KEPT]?.created_at : undefined;
    },
  };
}
