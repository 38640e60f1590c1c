import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, type LayoutChangeEvent } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { useKeyboardRise } from './useKeyboardRise';

/** Where the comments are in what scrolls. */
export type InputFixedMarkers = {
  /** The top of the comments. */
  inputFixedShowTop: SharedValue<number | null>;
  /** How high the safe area below the content is. */
  inputFixedAreaBottom: SharedValue<number>;
};

type WrapperProps = { enabled: boolean; children: ReactNode };

function createLine(position: SharedValue<number | null>) {
  const note = ({ nativeEvent }: LayoutChangeEvent) => position.set(nativeEvent.layout.y);
  return function Line() {
    return <Animated.View style={styles.untouched} onLayout={note} />;
  };
}

function createBlock(size: SharedValue<number>) {
  const note = ({ nativeEvent }: LayoutChangeEvent) => size.set(nativeEvent.layout.height);
  return function Block({ enabled, children }: WrapperProps) {
    useEffect(() => {
      if (!enabled) size.set(0);
    }, [enabled]);
    return enabled ? (
      <Animated.View style={styles.untouched} onLayout={note}>
        {children}
      </Animated.View>
    ) : null;
  };
}

function createMarkerViews(markers: InputFixedMarkers) {
  const { inputFixedShowTop, inputFixedAreaBottom } = markers;
  return {
    InputFixedShow: createLine(inputFixedShowTop),
    InputFixedAreaBottom: createBlock(inputFixedAreaBottom),
    /** Room for the keyboard at the end of the content. */
    InputFixedKeyboardHeight() {
      const rise = useKeyboardRise();
      const height = useAnimatedStyle(() => ({
        height: Math.max(0, rise.get() - inputFixedAreaBottom.get()),
      }));
      return <Animated.View style={[styles.untouched, height]} />;
    },
  };
}

/** Markers and spacers for the content of a screen over which a docked input lies. */
export function useInputFixedShow() {
  const inputFixedShowTop = useSharedValue<number | null>(null);
  const inputFixedAreaBottom = useSharedValue(0);
  const [all] = useState(() => {
    const markers = { inputFixedShowTop, inputFixedAreaBottom };
    return { ...markers, ...createMarkerViews(markers) };
  });
  return all;
}

const styles = StyleSheet.create({ untouched: { pointerEvents: 'none' } });
