import type { FlashListRef } from '@shopify/flash-list';
import { useInsertionEffect, useRef, type RefObject } from 'react';

/**
 * FlashList knows heights by a row's index. So when rows come in above, each first has the height of another, and a tall
 * one that somebody reads would be taken for one that has gone past. This has each keep its own.
 */
export function useMovedHeights<Item>(list: RefObject<FlashListRef<Item> | null>, keys: readonly string[]): void {
  const last = useRef(keys);
  useInsertionEffect(() => {
    const before = last.current;
    last.current = keys;
    const first = keys.findIndex((key, index) => key !== before[index]);
    if (!list.current || first < 0 || first >= before.length) return;
    const { getLayout, props } = list.current;
    if (props.horizontal || (props.numColumns ?? 1) > 1) return;

    const heights = new Map<string, number>();
    for (let index = first; index < before.length; index += 1) {
      const layout = getLayout(index);
      if (layout?.isHeightMeasured) heights.set(before[index]!, layout.height);
    }
    let above = getLayout(first - 1);
    for (let index = first; index < keys.length; index += 1) {
      const height = heights.get(keys[index]!);
      const known = getLayout(index);
      if (!known) return;
      known.isHeightMeasured = height !== undefined;
      // An unknown one is estimated when it is asked for.
      const layout = height === undefined ? getLayout(index)! : Object.assign(known, { height });
      layout.y = above ? above.y + above.height : 0;
      above = layout;
    }
  }, [list, keys]);
}
