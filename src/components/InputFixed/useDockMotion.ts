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

export const OPENING = { duration: 150, easing: Easing.out(Easing.ease) };

/**
 * Opens and closes the dock. With an area it lies over the content of its screen, on what the system keeps free there or
 * on the keyboard; otherwise it stands below the content.
 */
export function useDockMotion(isOpen: boolean, area: SharedValue<number> | undefined, rise: SharedValue<number>) {
  const { inputHeight, focused } = useContext(InputFixedContext);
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
    if (!area) return size;
    const lift = Math.max(area.get(), focused ? rise.get() : 0);
    return { ...size, position: 'absolute' as const, bottom: 0, transform: [{ translateY: -lift }] };
  });

  const onInnerLayout = ({ nativeEvent }: LayoutChangeEvent) => innerHeight.set(nativeEvent.layout.height);
  return { outerStyle, innerHeight, isOpening: () => openness.get() < 1, onInnerLayout };
}
