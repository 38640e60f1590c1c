import { useLayoutEffect } from 'react';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedProps,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { LinearGradient, Stop } from 'react-native-svg';

const AnimatedGradient = Animated.createAnimatedComponent(LinearGradient);
const SWEEP = { duration: 1000, easing: Easing.inOut(Easing.quad) };

export type SweepingGradientProps = {
  id: string;
  base: string;
  band: string;
  /** Nobody sees it. */
  isResting: boolean;
};

/** A gradient for drawings whose band runs from left to right once a second, in and out over the edges. */
export function SweepingGradient({ id, base, band, isResting }: SweepingGradientProps) {
  const sweep = useSharedValue(-1);

  useLayoutEffect(() => {
    if (isResting) return undefined;
    sweep.set(-1);
    sweep.set(withRepeat(withTiming(2, SWEEP), -1));
    return () => cancelAnimation(sweep);
  }, [isResting, sweep]);

  const ends = useAnimatedProps(() => {
    const shift = ((sweep.get() + 1) / 3) * 200;
    return { x1: `${shift - 100}%`, x2: `${shift}%` };
  });

  return (
    <AnimatedGradient id={id} y1="0" y2="0" animatedProps={ends}>
      <Stop offset="0" stopColor={base} />
      <Stop offset="0.5" stopColor={band} />
      <Stop offset="1" stopColor={base} />
    </AnimatedGradient>
  );
}
