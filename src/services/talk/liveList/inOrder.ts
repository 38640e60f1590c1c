/** A list that stays in its order: what is put in or taken out costs only its own place. */
export function createInOrder<Item>(compare: (a: Item, b: Item) => number) {
  const items: Item[] = [];

  /** The first place at which nothing stands that belongs before the item. */
  function placeOf(item: Item): number {
    let [low, high] = [0, items.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (compare(items[middle]!, item) < 0) low = middle + 1;
      else high = middle;
    }
    return low;
  }

  return {
    items: items as readonly Item[],
    add: (item: Item): void => void items.splice(placeOf(item), 0, item),
    remove(item: Item): void {
      const place = placeOf(item);
      const index = items.indexOf(item, place);
      items.splice(index < 0 ? items.lastIndexOf(item, place) : index, 1);
    },
  };
}
