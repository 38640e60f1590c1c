import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list';
import { useImperativeHandle, useInsertionEffect, useMemo, useRef, useState, type ReactElement, type Ref } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import Animated, { type ScrollHandlerProcessed } from 'react-native-reanimated';
import { keyedFamily } from '@/core/keyedFamily';
import { RowView } from '@/platform/RowView';
import { useScrollBeginDrag } from '@/platform/scrollBeginDrag';
import { RowStateContext } from './rowState';
import { useHeldRows } from './useHeldRows';
import { useMovedHeights } from './useMovedHeights';

/** Scrolling: `scrollToOffset`, `scrollToTop`, `scrollToEnd`, `scrollToIndex`, `scrollToItem`. */
export type ListRef<Item> = FlashListRef<Item>;

export type ListScrollHandler =
  | ((event: NativeSyntheticEvent<NativeScrollEvent>) => void)
  | ScrollHandlerProcessed<Record<string, unknown>>;

type OwnRefresh = 'onRefresh' | 'refreshing' | 'progressViewOffset';

type OwnProps = 'keyExtractor' | 'onScroll' | 'onCommitLayoutEffect' | OwnRefresh;

export type ListProps<Item> = Omit<FlashListProps<Item>, OwnProps> & {
  ref?: Ref<ListRef<Item>>;
  /** Stays the same for as long as it is the same item, whatever changes in it: what its row holds goes with it. */
  keyExtractor: (item: Item, index: number) => string;
  /** A plain handler, or one of `useAnimatedScrollHandler`. */
  onScroll?: ListScrollHandler;
  /**
   * Hands the views of rows that left the screen to the next ones, with their state. That scrolls more easily, and is
   * only for rows that hold none, nor anything in them.
   */
  recycle?: boolean;
  /** Told how far the list is about to scroll to hold in place what is on the screen. */
  onRowsHeld?: (distance: number) => void;
};

const AnimatedFlashList = Animated.createAnimatedComponent(FlashList) as unknown as <Item>(
  props: Omit<FlashListProps<Item>, 'onScroll'> & { ref?: Ref<ListRef<Item>>; onScroll?: ListScrollHandler },
) => ReactElement;

/**
 * The list behind every feed, section list and chat. It mounts what is on and around the screen, however long the data.
 * A row is drawn again only when its item or `renderItem` is another object, so keep both: items from the query cache,
 * `renderItem` from outside the component or from `useCallback`.
 */
export function List<Item>({
  ref,
  recycle = false,
  keyExtractor,
  renderItem,
  onScrollBeginDrag,
  keyboardDismissMode,
  onRowsHeld,
  ...props
}: ListProps<Item>) {
  const { data } = props;
  const list = useRef<ListRef<Item>>(null);
  useImperativeHandle(ref, () => list.current as ListRef<Item>);
  const keys = useMemo(() => uniqueKeys(data ?? [], keyExtractor), [data, keyExtractor]);
  useMovedHeights(list, keys);
  const uniqueKeyExtractor = useMemo(() => (_item: Item, index: number) => keys[index] ?? '', [keys]);
  const [rowState] = useState(createRowStates);
  // FlashList hands on the view of a row that leaves, whatever the size of its pool.
  const renderRow = useMemo<typeof renderItem>(() => {
    if (recycle || !renderItem) return renderItem;
    return (info) => {
      const key = keyExtractor(info.item, info.index);
      return (
        <RowStateContext key={key} value={rowState(key)}>
          {renderItem(info)}
        </RowStateContext>
      );
    };
  }, [recycle, keyExtractor, renderItem, rowState]);
  const drag = useScrollBeginDrag({ onScrollBeginDrag, keyboardDismissMode });
  // There the reader waits for what is new, and the list stays: told before it lays the rows out, it holds none in place.
  const isAtTop = () => list.current !== null && list.current.getAbsoluteLastScrollOffset() <= 0;
  useInsertionEffect(() => {
    if (isAtTop()) list.current?.prepareForLayoutAnimationRender();
  }, [data]);
  const onCommitLayoutEffect = useHeldRows(list, (distance) => {
    if (!isAtTop()) onRowsHeld?.(distance);
  });

  return (
    <AnimatedFlashList<Item>
      scrollEventThrottle={1}
      drawDistance={250}
      maxItemsInRecyclePool={recycle ? undefined : 0}
      keyExtractor={uniqueKeyExtractor}
      CellRendererComponent={RowView}
      {...drag}
      {...props}
      renderItem={renderRow}
      ref={list}
      onCommitLayoutEffect={onCommitLayoutEffect}
    />
  );
}

const createRowStates = () =>
  keyedFamily(
    (key: string) => key,
    () => new Map<string, unknown>(),
  );

/** Rows that turn out higher than expected end a plain animated scroll on its way. */
export async function scrollListToTop<Item>(list: ListRef<Item> | null): Promise<void> {
  if (!list?.props.data?.length) return;
  await list.scrollToIndex({ index: 0, viewOffset: -list.getFirstItemOffset(), animated: true });
}

/** A server may repeat an item on the next page; two rows under one key would leave a hole in the list. */
export function uniqueKeys<Item>(
  items: readonly Item[],
  keyExtractor: (item: Item, index: number) => string,
): string[] {
  const seen = new Map<string, number>();
  return items.map((item, index) => {
    const key = keyExtractor(item, index);
    const count = seen.get(key) ?? 0;
    seen.set(key, count + 1);
    return count === 0 ? key : `${key}#${count}`;
  });
}
