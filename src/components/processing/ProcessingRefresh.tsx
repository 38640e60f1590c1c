import { useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  Easing,
  interpolate,
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import type { DerivedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { ProcessingDots } from './ProcessingDots';

const SLIDE = { duration: 500, easing: Easing.inOut(Easing.ease) };

export type ProcessingRefreshProps = {
  /** The band follows this as far as `offset`. */
  contentOffsetY: DerivedValue<number>;
  offset: number;
  /** Where the band stands hidden and shown. */
  processingTop: number;
  processingBottom: number;
  /** Not zero while the list loads. */
  visibleAnim: DerivedValue<number>;
};

/** The dots that slide in over the top of a list while it loads again. */
export function ProcessingRefresh(props: ProcessingRefreshProps) {
  const { contentOffsetY, offset, processingTop, processingBottom, visibleAnim } = props;
  const [mounted, setMounted] = useState(false);
  const progress = useSharedValue(0);

  useAnimatedReaction(
    () => visibleAnim.get() !== 0,
    (shown, before) => {
      // A list that was loading before has its own sign of it.
      if (before === null || shown === before) return;
      if (shown) scheduleOnRN(setMounted, true);
      progress.set(
        withTiming(shown ? 1 : 0, SLIDE, (finished) => {
          if (finished) scheduleOnRN(setMounted, shown);
        }),
      );
    },
  );

  const moved = useAnimatedStyle(() => {
    const follow = offset === 0 ? 0 : Math.min(contentOffsetY.get(), offset);
    const slide = interpolate(progress.get(), [0, 1], [processingTop, processingBottom]);
    return { transform: [{ translateY: follow + slide }] };
  });

  if (!mounted) return null;
  return (
    <Animated.View style={[styles.band, moved]}>
      <ProcessingDots />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
    zIndex: 99,
  },
});
