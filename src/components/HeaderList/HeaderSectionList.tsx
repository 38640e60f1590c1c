import { useAtomValue } from 'jotai';
import { useCallback, useEffect, useLayoutEffect, useRef, useState, type Ref } from 'react';
import { PixelRatio, StyleSheet } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { Inert } from '@/platform/Inert';
import type { ListRef } from '../List';
import type { ListSection, SectionRow } from '../sectionRows';
import { SectionList, type SectionListProps, type SectionViewability } from '../SectionList';
import { useHeaderListAnimationContext } from './context';
import { GAP } from './layout';
import { headerListSearchState, headerListState } from './state';
import { useFollowedScroll } from './useHeaderListScroll';

type HeaderSectionListProps<Item, Section extends ListSection<Item>> = Omit<
  SectionListProps<Item, Section>,
  'ref' | 'onScroll'
> & {
  /** Names the list among those under the header. */
  type: string;
  /** Another object takes the list there, below the whole header: to its top, or back to where the user left it. */
  offset?: { y: number };
  /** Below the header by default. */
  paddingTop?: number;
  /** The key of the item on top. Lists that take each other's place share it, and the next one begins there. */
  reading?: SharedValue<string | undefined>;
};

/** A section list under a collapsing header: it moves the header, and starts below it. */
export function HeaderSectionList<Item, Section extends ListSection<Item>>({
  type,
  offset,
  paddingTop,
  reading,
  onViewableItemsChanged,
  contentContainerStyle,
  ...props
}: HeaderSectionListProps<Item, Section>) {
  const { id, listStateParams, driver, headerOffset, contentOffsetY, getContentOffsetY, headerDoubleTap, titlesPress } =
    useHeaderListAnimationContext();
  const { hideHeight, section } = useAtomValue(headerListState(listStateParams));
  const { focus } = useAtomValue(headerListSearchState(id));
  const isShown = getContentOffsetY(type) === contentOffsetY;
  const { onScroll, lastY, isFollowed } = useFollowedScroll({ type });
  const list = useRef<ListRef<SectionRow<Item, Section>>>(null);

  // The header takes no notice of scrolling that the user doesn't see. Lists stop at whole pixels of the device.
  const skip = useCallback(
    (distance: number) => {
      const scrolled = PixelRatio.roundToNearestPixel(distance);
      lastY.modify((last) => {
        'worklet';
        return last + scrolled;
      });
    },
    [lastY],
  );

  const inset = paddingTop ?? section.paddingTop;
  const lastInset = useRef(inset);
  useLayoutEffect(() => {
    const change = inset - lastInset.current;
    lastInset.current = inset;
    if (change === 0) return;
    const y = lastY.get();
    // What is being read stays where it is when a banner comes or goes above it.
    if (y <= hideHeight) return;
    skip(change);
    list.current?.scrollToOffset({ offset: y + change, animated: false });
  }, [hideHeight, inset, lastY, skip]);

  const [firstKey] = useState(() => reading?.get());
  useLayoutEffect(() => {
    const isAtTop = firstKey === undefined;
    if (isAtTop) getContentOffsetY(type).set(0);
    if (driver.get().type === type) headerOffset.set(isAtTop ? 0 : -driver.get().hideHeight);
    // The list looks for the place of its first item, up and down, before the user scrolls.
    isFollowed.set(isAtTop);
  }, [driver, firstKey, getContentOffsetY, headerOffset, isFollowed, type]);

  const { keyExtractor, onLoad } = props;
  // Right below what is left of the header.
  const viewOffset = (paddingTop === undefined ? hideHeight : 0) - inset;
  const [isPlaced, setPlaced] = useState(firstKey === undefined);
  const onFirstRows = useCallback<NonNullable<typeof onLoad>>(
    (info) => {
      onLoad?.(info);
      if (firstKey === undefined || !list.current) return;
      const isFirst = (item: Item) => keyExtractor(item) === firstKey;
      const rows = list.current.props.data ?? [];
      const index = rows.findIndex((row) => row.kind === 'items' && row.items.some(isFirst));
      // Going there measures the rows on the way; an index to begin with goes by guessed heights and misses the place.
      const arrival =
        index > 0 ? list.current.scrollToIndex({ index, viewOffset, animated: false }) : Promise.resolve();
      void arrival.finally(() => setPlaced(true));
    },
    [firstKey, keyExtractor, onLoad, viewOffset],
  );
  const onViewable = useCallback(
    (info: SectionViewability<Item, Section>) => {
      if (reading && list.current) {
        const y = list.current.getAbsoluteLastScrollOffset();
        const hidden = isShown ? headerOffset.get() : 0;
        reading.set(y > hideHeight ? getKeyBelow(list.current, keyExtractor, y + hidden) : undefined);
      }
      onViewableItemsChanged?.(info);
    },
    [reading, keyExtractor, hideHeight, isShown, headerOffset, onViewableItemsChanged],
  );

  const lastOffset = useRef(offset);
  useEffect(() => {
    if (!offset || lastOffset.current === offset) return undefined;
    lastOffset.current = offset;
    const goThere = () => {
      skip(offset.y - lastY.get());
      if (isShown) headerOffset.set(0);
      list.current?.scrollToOffset({ offset: offset.y, animated: false });
    };
    goThere();
    // Rows that came with it are laid out by now, and the list may have moved to hold others.
    const frame = requestAnimationFrame(goThere);
    return () => cancelAnimationFrame(frame);
  }, [offset, isShown, headerOffset, lastY, skip]);

  const { onScrollBeginDrag } = props;
  const onBeginDrag = useCallback<NonNullable<typeof onScrollBeginDrag>>(
    (event) => {
      isFollowed.set(true);
      onScrollBeginDrag?.(event);
    },
    [isFollowed, onScrollBeginDrag],
  );

  useEffect(() => {
    // A press on the header's titles and a double tap on its logo take the list back to its top.
    if (!isShown) return;
    const toTop = () => {
      isFollowed.set(true);
      void list.current?.scrollToTop({ animated: true });
    };
    const listeners = [headerDoubleTap.addListener(toTop), titlesPress.addListener(toTop)];
    return () => listeners.forEach((listener) => listener.remove());
  }, [isShown, headerDoubleTap, titlesPress, isFollowed]);

  return (
    // The results of a search lie over the list that the header belongs to.
    <Inert inert={focus && isShown} style={[styles.fill, !isPlaced && styles.unseen]}>
      <SectionList
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        {...props}
        ref={list as Ref<ListRef<SectionRow<Item, Section>>>}
        onScroll={onScroll}
        onScrollBeginDrag={onBeginDrag}
        onRowsHeld={skip}
        onViewableItemsChanged={onViewable}
        onLoad={onFirstRows}
        contentContainerStyle={[contentContainerStyle, { paddingTop: Math.max(inset, GAP) }]}
      />
    </Inert>
  );
}

/** Of the first item on the screen that begins below `y`. */
function getKeyBelow<Item, Section>(
  list: ListRef<SectionRow<Item, Section>>,
  keyExtractor: (item: Item) => string,
  y: number,
): string | undefined {
  const { data } = list.props;
  for (let index = list.getFirstVisibleIndex(); data?.[index]; index++) {
    const row = data[index];
    const item = row?.kind === 'items' ? row.items[0] : undefined;
    if (item !== undefined && (list.getLayout(index)?.y ?? 0) >= y) return keyExtractor(item);
  }
  return undefined;
}

const styles = StyleSheet.create({ fill: { flex: 1 }, unseen: { opacity: 0 } });
