/*
 * Lays the card's colour over the content and lets it vanish as the given progress goes from 0 to
 * 1. It takes no touches, so what lies beneath can still be pressed.
 */
import { useId } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import type { DerivedValue } from 'react-native-reanimated';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';

import { useTheme } from '@/theme/context';

/** Fades the bottom of a closed section into its card; gone at 1. */
export function Gradient({ visible }: { visible: DerivedValue<number> }) {
  // The fill finds its gradient by id, so each instance needs its own where several share a page.
  const id = useId();
  const { card } = useTheme().theme;
  // At a progress of 0.25 the fade still has an opacity of 0.75.
  const faded = useAnimatedStyle(() => ({ opacity: 1 - visible.get() }));
  return (
    <Animated.View style={[styles.fill, faded]}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={id} x1="0" y1="1" x2="0" y2="0">
            <Stop offset="0" stopColor={card} stopOpacity={0.7} />
            <Stop offset="0.1" stopColor={card} stopOpacity={0.7} />
            <Stop offset="0.4" stopColor={card} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  fill: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, pointerEvents: 'none' },
});
