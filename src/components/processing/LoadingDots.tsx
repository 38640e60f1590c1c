/*
 * Draws a row of dots that swing up and down one after another. The row settles the number and
 * colours, and each dot runs its own endless animation, worked out from its index. No clock is
 * shared: the dots keep their wave because their cycles are equally long.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';

import { useIsSeen } from '@/core/hooks/useIsSeen';
import { getAccentText } from '@/theme/accent';
import { useTheme } from '@/theme/context';

const STEP = 500;
const DELAY = 100;
/**
 * The curve leaves the range from 0 to 1 at both ends, so a dot first draws back a little and then
 * overshoots its target.
 */
const SWING = { duration: STEP, easing: Easing.bezier(0.41, -0.15, 0.56, 1.21) };
const REST = { duration: STEP, easing: Easing.inOut(Easing.ease) };

type DotProps = { index: number; count: number; size: number; bounceHeight: number; color?: string };

function Dot({ index, count, size, bounceHeight, color }: DotProps) {
  const offset = useSharedValue(0);
  const isSeen = useIsSeen();

  useEffect(() => {
    // A dot that isn't seen runs no animation; it starts afresh when it is seen again.
    if (!isSeen) return undefined;
    // The delay comes three times in a swing, and the pause makes up the difference. With three
    // dots the first waits 0 + 600 ms and the last 3 * 200 + 0, so each swing takes 2100 ms.
    const delay = index * DELAY;
    // Every dot waits for the last one before the next swing begins.
    const pause = 3 * (count - 1 - index) * DELAY;
    const swing = (first: number) => [
      withDelay(delay, withTiming(first, SWING)),
      withDelay(delay, withTiming(-first, SWING)),
      withDelay(delay, withTiming(0, REST)),
      withDelay(pause, withTiming(0, { duration: 0 })),
    ];
    // A cancelled animation leaves the dot where it was, so it is put back to the middle first.
    offset.set(0);
    offset.set(withRepeat(withSequence(...swing(bounceHeight), ...swing(-bounceHeight)), -1));
    // The repeat has no end of its own and must be stopped here.
    return () => cancelAnimation(offset);
  }, [isSeen, offset, index, count, bounceHeight]);

  const moved = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  return (
    <Animated.View style={[{ width: size, height: size, borderRadius: size / 2, backgroundColor: color }, moved]} />
  );
}

type Props = {
  dots?: number;
  size?: number;
  bounceHeight?: number;
  /** Of the outer dots. */
  accent?: string;
};

export function LoadingDots({ dots, size = 10, bounceHeight = 8, accent }: Props) {
  const { theme } = useTheme();
  const outer = accent ?? getAccentText(theme);
  const colors = [outer, theme.loadingDots.secondary, outer];
  // The colours repeat when there are more dots than three: the fourth is an outer one again. The
  // count is part of each key, so a new count mounts all dots anew.
  const count = dots ?? colors.length;
  return (
    <View style={styles.row}>
      {Array.from({ length: count }, (_, index) => (
        <Dot
          key={`${count}-${index}`}
          index={index}
          count={count}
          size={size}
          bounceHeight={bounceHeight}
          color={colors[index % colors.length]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
