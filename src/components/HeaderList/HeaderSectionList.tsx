import { useAtomValue } from 'jotai';
import { useCallback, useEffect, useLayoutEffect, useRef, type Ref } from 'react';
import { PixelRatio, StyleSheet } from 'react-native';
import { Inert } from '@/platform/Inert';
import type { ListRef } from '../List';
import type { ListSection, SectionRow } from '../sectionRows';
import { SectionList, type SectionListProps } from '../SectionList';
import { useHeaderListAnimationContext } from './context';
import { GAP } from './layout';
import { headerListSearchState, headerListState } from './state';
import { useFollowedScroll } from './useHeaderListScroll';

export type HeaderSectionListProps<Item, Section extends ListSection<Item>> = Omit<
  SectionListProps<Item, Section>,
  'ref' | 'onScroll'
> & {
  /** Names the list among those under the header. */
  type: string;
  /** A press on the header's titles and a double tap on its logo take the list back to its top. */
  returnsToTop: boolean;
  /** Another object takes the list there, below the whole header: to its top, or back to where the user left it. */
  place?: { y: number };
  /** Below the header by default. */
  paddingTop?: number;
};

/** A section list under a collapsing header: it moves the header, and starts below it. */
export function HeaderSectionList<Item, Section extends ListSection<Item>>({
  type,
  returnsToTop,
  place,
  paddingTop,
  contentContainerStyle,
  ...props
}: HeaderSectionListProps<Item, Section>) {
  const { id, listStateParams, headerOffset, contentOffsetY, getContentOffsetY, headerDoubleTap, titlesPress } =
    useHeaderListAnimationContext();
  const { hideHeight, section } = useAtomValue(headerListState(listStateParams));
  const { focus } = useAtomValue(headerListSearchState(id));
  // The results of a search lie over the list that the header belongs to.
  const isCovered = focus && getContentOffsetY(type) === contentOffsetY;
  const { onScroll, lastY } = useFollowedScroll({ type });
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

  const lastPlace = useRef(place);
  useEffect(() => {
    if (!place || lastPlace.current === place) return undefined;
    lastPlace.current = place;
    const goThere = () => {
      skip(place.y - lastY.get());
      if (getContentOffsetY(type) === contentOffsetY) headerOffset.set(0);
      list.current?.scrollToOffset({ offset: place.y, animated: false });
    };
    goThere();
    // Rows that came with it are laid out by now, and the list may have moved to hold others.
    const frame = requestAnimationFrame(goThere);
    return () => cancelAnimationFrame(frame);
  }, [place, type, contentOffsetY, getContentOffsetY, headerOffset, lastY, skip]);

  useEffect(() => {
    if (!returnsToTop) return;
    const toTop = () => list.current?.scrollToTop({ animated: true });
    const listeners = [headerDoubleTap.addListener(toTop), titlesPress.addListener(toTop)];
    return () => listeners.forEach((listener) => listener.remove());
  }, [returnsToTop, headerDoubleTap, titlesPress]);

  return (
    <Inert inert={isCovered} style={styles.fill}>
      <SectionList
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        {...props}
        ref={list as Ref<ListRef<SectionRow<Item, Section>>>}
        onScroll={onScroll}
        onRowsHeld={skip}
        contentContainerStyle={[contentContainerStyle, { paddingTop: Math.max(inset, GAP) }]}
      />
    </Inert>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
