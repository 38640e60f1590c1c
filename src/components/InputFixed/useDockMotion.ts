import { useContext, useLayoutEffect } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import {
  Easing,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { InputFixedContext } from './context';
import type { InputFixedMarkers } from './useInputFixedShow';

export type DockPlace = Partial<InputFixedMarkers> & {
  /** Where in the content the visible part ends. With it the dock lies over the content instead of below it. */
  scrollOffset?: SharedValue<number>;
};

export const OPENING = { duration: 150, easing: Easing.out(Easing.ease) };

/**
 * How far below (or above) the bottom of the screen a dock rests while the keyboard is away: it comes up with the top
 * of the comments and stays once it stands on the safe area.
 */
export function restingPlace(place: { top: number; end: number; area: number; visible: number; height: number }) {
  'worklet';
  const { top, end, area, visible, height } = place;
  const onTop = height - (visible - top);
  return end === top ? Math.max(-area, onTop) : Math.max(-area, top - end, onTop);
}

/** Opens and closes the dock, and moves it with the content and the keyboard. */
export function useDockMotion(isOpen: boolean, place: DockPlace, rise: SharedValue<number>) {
  const { inputHeight, focused } = useContext(InputFixedContext);
  const { scrollOffset, inputFixedShowTop, inputFixedScrollRelativeY, inputFixedAreaBottom } = place;
  const openness = useSharedValue(0);
  const innerHeight = useSharedValue(0);

  useLayoutEffect(() => {
    openness.set(withTiming(isOpen ? 1 : 0, OPENING));
  }, [isOpen, openness]);
  useAnimatedReaction(
    () => openness.get() * innerHeight.get(),
    (height) => inputHeight.set(height),
  );

  const outerStyle = useAnimatedStyle(() => {
    const size = {
      height: inputHeight.get(),
      overflow: openness.get() > 0 ? ('visible' as const) : ('hidden' as const),
    };
    if (!scrollOffset || !inputFixedShowTop) return size;
    const top = inputFixedShowTop.get();
    const area = inputFixedAreaBottom?.get() ?? 0;
    const end = inputFixedScrollRelativeY?.get() ?? 0;
    const resting =
      top === null ? -area : restingPlace({ top, end, area, visible: scrollOffset.get(), height: inputHeight.get() });
    const lift = focused ? rise.get() : 0;
    return {
      ...size,
      position: 'absolute' as const,
      bottom: 0,
      transform: [{ translateY: lift > 0 ? Math.min(resting, -lift) : resting }],
    };
  });

  const onInnerLayout = ({ nativeEvent }: LayoutChangeEvent) => innerHeight.set(nativeEvent.layout.height);
  return { outerStyle, innerHeight, isOpening: () => openness.get() < 1, onInnerLayout };
}
