import { useId, useLayoutEffect } from 'react';
import type { ReactNode } from 'react';
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedProps,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import Svg, { ClipPath, Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import type { SvgProps } from 'react-native-svg';

import { useTheme } from '@/theme/context';

const AnimatedGradient = Animated.createAnimatedComponent(LinearGradient);
const SWEEP = { duration: 1000, easing: Easing.inOut(Easing.quad) };

export type SkeletonBaseProps = Omit<SvgProps, 'children'> & {
  /** The shapes, in the coordinates of the drawing. */
  children?: ReactNode;
  foregroundColor?: string;
  backgroundColor?: string;
  alt?: boolean;
};

/** Shapes in place of what is loading, with a band of light that sweeps over them. */
export function SkeletonBase({ children, foregroundColor, backgroundColor, alt, ...props }: SkeletonBaseProps) {
  const { placeholderForeground, placeholderBackground } = useTheme().theme;
  const base = backgroundColor ?? (alt ? placeholderBackground : placeholderForeground);
  const band = foregroundColor ?? (alt ? placeholderForeground : placeholderBackground);
  const id = useId();
  const sweep = useSharedValue(-1);

  useLayoutEffect(() => {
    sweep.set(withRepeat(withTiming(2, SWEEP), -1));
    return () => cancelAnimation(sweep);
  }, [sweep]);

  const ends = useAnimatedProps(() => {
    const shift = ((sweep.get() + 1) / 3) * 200;
    return { x1: `${shift - 100}%`, x2: `${shift}%` };
  });

  return (
    <Svg width="100%" {...props}>
      <Defs>
        <ClipPath id={`${id}-clip`}>{children}</ClipPath>
        <AnimatedGradient id={`${id}-fill`} y1="0" y2="0" animatedProps={ends}>
          <Stop offset="0" stopColor={base} />
          <Stop offset="0.5" stopColor={band} />
          <Stop offset="1" stopColor={base} />
        </AnimatedGradient>
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${id}-fill)`} clipPath={`url(#${id}-clip)`} />
    </Svg>
  );
}
