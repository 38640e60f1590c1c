import { createRef, useCallback, useMemo, useRef, useState, type ComponentRef, type RefObject } from 'react';
import { View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { getLayoutMeasure } from '@/core/utils/layoutMeasure';

/** A scroll view, or a list that scrolls by offset. */
type Scrolling = {
  scrollTo?: (place: { y: number; animated: boolean }) => void;
  scrollToOffset?: (place: { offset: number; animated: boolean }) => void;
};

type Options<View> = {
  ref?: RefObject<View | null>;
  /** Kept free above and below what is brought into view. */
  offsetTop?: number;
  offsetBottom?: number;
  /** The dock covers nothing of the scrolling view. */
  withoutInputHeight?: boolean;
};

export type RevealRequest = {
  /** Holds the element to bring into view. */
  ref: RefObject<unknown>;
  /** What dock and keyboard cover. */
  inputHeight: number;
  /** Its top belongs at the top, even where it can be seen already. */
  onlyTop: boolean;
  /** No further than to here. */
  maxScrollY?: number;
  /** Who has scrolled since then stays where they are. */
  since?: number;
};

type Band = { top: number; bottom: number };

/** How far to scroll for an element to be seen between two lines. */
export function distanceToBand(
  element: { y: number; height: number },
  { top, bottom }: Band,
  onlyTop: boolean,
): number {
  const { y, height } = element;
  if (height > bottom - top || y < top || onlyTop) return y - top;
  return Math.max(0, y + height - bottom);
}

/** An empty line that can be found on the screen. */
function createMarker() {
  const ref = createRef<ComponentRef<typeof View>>();
  const noteLayout = () => {};
  const Marker = () => <View ref={ref} collapsable={false} onLayout={noteLayout} />;
  return { ref, Marker };
}

/** Follows the scrolling of a screen with a docked input, and brings what is being answered into view. */
export function useInputFixedScroll<Scroll extends object>({
  ref,
  offsetTop = 8,
  offsetBottom = 8,
  withoutInputHeight = false,
}: Options<Scroll> = {}) {
  const ownRef = useRef<Scroll>(null);
  const scrollRef = ref ?? ownRef;
  const [top] = useState(createMarker);
  const [bottom] = useState(createMarker);
  const contentOffset = useRef(0);
  const draggedAt = useRef(-Infinity);
  const onScrollBeginDrag = useCallback(() => void (draggedAt.current = Date.now()), []);
  const onScroll = useCallback(({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    contentOffset.current = nativeEvent.contentOffset.y;
  }, []);

  const onScrollOffset = useCallback(
    async ({
      ref: element,
      inputHeight,
      onlyTop,
      maxScrollY = Infinity,
      since = Infinity,
    }: RevealRequest): Promise<void> => {
      if (!top.ref.current || !bottom.ref.current) {
        throw new Error('InputFixedScroll need set before scroll ScrollTop and after ScrollBottom');
      }
      if (!element.current) return;
      const [found, above, below] = await Promise.all([element, top.ref, bottom.ref].map(getLayoutMeasure));
      if (!found || !above || !below || draggedAt.current >= since) return;
      const band = {
        top: above.pageY + offsetTop,
        bottom: below.pageY - (withoutInputHeight ? 0 : inputHeight) - offsetBottom,
      };
      const distance = distanceToBand({ y: found.pageY, height: found.height }, band, onlyTop);
      const y = Math.max(0, Math.min(contentOffset.current + distance, maxScrollY));
      const scrolling = scrollRef.current as Scrolling | null;
      if (scrolling?.scrollTo) scrolling.scrollTo({ y, animated: true });
      else scrolling?.scrollToOffset?.({ offset: y, animated: true });
    },
    [top, bottom, offsetTop, offsetBottom, withoutInputHeight, scrollRef],
  );

  return useMemo(
    () => ({
      scrollRef,
      contentOffset,
      onScroll,
      onScrollBeginDrag,
      ScrollTop: top.Marker,
      ScrollBottom: bottom.Marker,
      onScrollOffset,
    }),
    [scrollRef, onScroll, onScrollBeginDrag, top, bottom, onScrollOffset],
  );
}
