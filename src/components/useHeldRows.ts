import { useRef, type RefObject } from 'react';
import type { FlashListRef } from '@shopify/flash-list';

/**
 * A list holds what is on the screen in place while rows above it come, go or turn out higher than expected: it scrolls
 * by as much. The result, called after each layout, tells how far, before that scrolling is reported.
 */
export function useHeldRows<Item>(
  list: RefObject<FlashListRef<Item> | null>,
  onHeld: (distance: number) => void,
): () => void {
  const held = useRef<{ key: string; index: number; y: number }>(undefined);
  return () => {
    if (!list.current) return;
    const { props, getLayout, getFirstVisibleIndex } = list.current;
    const { data, keyExtractor } = props;
    if (!data || !keyExtractor) return;

    const before = held.current;
    if (before) {
      const isHeld = (item: Item | undefined, index: number) =>
        item !== undefined && keyExtractor(item, index) === before.key;
      const index = isHeld(data[before.index], before.index) ? before.index : data.findIndex(isHeld);
      const y = getLayout(index)?.y ?? before.y;
      if (y !== before.y) onHeld(y - before.y);
    }
    const index = Math.max(0, getFirstVisibleIndex());
    const item = data[index];
    const layout = getLayout(index);
    held.current = item !== undefined && layout ? { key: keyExtractor(item, index), index, y: layout.y } : undefined;
  };
}
