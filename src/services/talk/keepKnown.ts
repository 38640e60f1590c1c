import { isSame } from '@/core/utils/isSame';

/** What came, as the records already known wherever nothing changed, so that their rows aren't drawn again. */
export function keepKnown<Item extends { id: string }>(known: readonly Item[], came: readonly Item[]): Item[] {
  const byId = new Map(known.map((item) => [item.id, item]));
  return came.map((item) => {
    const old = byId.get(item.id);
    return old && isSame(old, item) ? old : item;
  });
}
