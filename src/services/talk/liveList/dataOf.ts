/*
 * Builds the view of a list from what its stores know, and fills it up with recalled items until
 * that knowledge is enough to stand alone.
 */
import { adminKeySelector } from '@/core/admin/flags';
import { store } from '@/core/store';
import type { Remark } from './known';
import type { ListData, ListOptions } from './options';
import type { Reading } from './reading';

/** What a list shows of all that is known: no more than is complete. `shown` is on the screen, and stays. */
export function dataOf<Item extends Remark>(
  { stores, recalled, hasReadOn }: Pick<Reading<Item>, 'stores' | 'recalled' | 'hasReadOn'>,
  { isVisible, compare }: ListOptions<Item>,
  shown: readonly Item[],
): ListData<Item> {
  const { known, documents } = stores;
  const isAdmin = store.get(adminKeySelector('isAdmin'));
  const [isTold, isSettled, hasMore] = [stores.isTold(), stores.isSettled(), stores.hasMore()];
  const since = isTold ? stores.since() : -Infinity;
  // Asking has an effect: it can start the lookup of missing dates, and these items stay out until
  // that ends.
  const undated = new Set(stores.isAsked(documents) ? documents.undated(stores.since(), shown) : []);
  const items = known
    .items()
    .filter((item) => isVisible(item, isAdmin) && !undated.has(item.id) && item.created_at >= since);

  const isEmpty = isSettled && !undated.size && !hasMore;
  const isKnown = isTold && (items.length > 0 || isEmpty);
  // With no items, `hasMore` true and `hasReadOn` false, the list is loading; once it has read on
  // and is settled, loading ends though `isKnown` stays false.
  const isComing = undated.size > 0 || (hasMore && !hasReadOn);
  const others = isKnown ? [] : recalled.filter((item) => isVisible(item, isAdmin) && !known.has(item.id));
  return {
    items: others.length ? [...items, ...others].sort(compare) : items,
    hasMore,
    loading: !isKnown && (!isSettled || isComing),
    isKnown,
  };
}
