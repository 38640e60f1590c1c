/*
 * Creates the shared values and emitters through which the header's parts and the lists under it
 * work together, and hands them down in a context. One list at a time drives the header: the one
 * named by contentOffsetYType. When that list or the hideable height changes, a layout effect
 * adjusts the header's offset to the new driver. The layout parameters double as the key under
 * which the header's parts look up their shared layout state.
 */
import { useAtomValue } from 'jotai';
import { useLayoutEffect, useMemo, useState, type ReactNode } from 'react';
import { makeMutable, useDerivedValue, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { useEventEmitter } from '@/core/hooks/useEventEmitter';
import { safeAreaState } from '@/core/shared/layout';
import { HeaderListContext, type HeaderDriver } from './context';
import { resizeHeader, startHeader } from './followScroll';
import type { HeaderListParams } from './layout';
import { headerListState } from './state';

type HeaderListProviderProps = {
  /** Also the key of the header's atoms. */
  id: string;
  /** The list whose scrolling moves the header. */
  contentOffsetYType: string;
  layoutParams?: Omit<HeaderListParams, 'key'>;
  children: ReactNode;
};

function createOffsets(): (type: string) => SharedValue<number> {
  const offsets = new Map<string, SharedValue<number>>();
  // Makes a list's offset at the first request and returns the same object from then on. Lists
  // rely on that identity: one is the driver when its own offset is the context's contentOffsetY.
  return (type) => {
    let offset = offsets.get(type);
    if (!offset) offsets.set(type, (offset = makeMutable(0)));
    return offset;
  };
}

/** Holds what a collapsing header and the lists under it share. */
export function HeaderListProvider({ id, contentOffsetYType, layoutParams, children }: HeaderListProviderProps) {
  const { isBoxersScreen, hideSearchBar } = layoutParams ?? {};
  // Built from the single fields, so a caller that passes a new layoutParams object on each render
  // doesn't change the context value.
  const listStateParams = useMemo(
    () => ({ key: id, isBoxersScreen, hideSearchBar }),
    [id, isBoxersScreen, hideSearchBar],
  );
  const { hideHeight } = useAtomValue(headerListState(listStateParams));
  const { top } = useAtomValue(safeAreaState);

  const [getContentOffsetY] = useState(createOffsets);
  const contentOffsetY = getContentOffsetY(contentOffsetYType);
  const driver = useSharedValue<HeaderDriver>({ type: contentOffsetYType, hideHeight });
  const headerOffset = useSharedValue(0);
  // The offset as seen from the screen's edge: with a top inset of 47 and the header moved by -30,
  // it is 17.
  const headerOffsetWithTop = useDerivedValue(() => headerOffset.get() + top);
  const headerAnim = useSharedValue(1);
  const searchAnim = useSharedValue(1);
  const titlesAnim = useSharedValue(1);
  const bannerAnim = useSharedValue(1);
  const headerDoubleTap = useEventEmitter();
  const titlesPress = useEventEmitter();

  useLayoutEffect(() => {
    // Read before the new driver is stored, as the choice below compares the two. On mount both
    // name the same type, so that run takes the resize branch with equal heights.
    const previous = driver.get();
    driver.set({ type: contentOffsetYType, hideHeight });
    headerOffset.modify((offset) => {
      'worklet';
      return previous.type === contentOffsetYType
        ? resizeHeader(offset, previous.hideHeight, contentOffsetY.get(), hideHeight)
        : startHeader(contentOffsetY.get(), hideHeight);
    });
  }, [contentOffsetY, contentOffsetYType, driver, headerOffset, hideHeight]);

  const value = useMemo(
    () => ({
      id,
      listStateParams,
      contentOffsetY,
      getContentOffsetY,
      driver,
      headerOffset,
      headerOffsetWithTop,
      headerAnim,
      searchAnim,
      titlesAnim,
      bannerAnim,
      headerDoubleTap,
      titlesPress,
    }),
    [
      id,
      listStateParams,
      contentOffsetY,
      getContentOffsetY,
      driver,
      headerOffset,
      headerOffsetWithTop,
      headerAnim,
      searchAnim,
      titlesAnim,
      bannerAnim,
      headerDoubleTap,
      titlesPress,
    ],
  );
  return <HeaderListContext value={value}>{children}</HeaderListContext>;
}
