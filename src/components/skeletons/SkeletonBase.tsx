/*
 * Paints a single rectangle with a moving gradient and clips it to the shapes in `children`. The
 * shapes therefore lend only their outline, not their own fill, and one band runs across all of
 * them together.
 */
import { useId } from 'react';
import type { ReactNode } from 'react';
import Svg, { ClipPath, Defs, Rect } from 'react-native-svg';
import type { SvgProps } from 'react-native-svg';

import { useIsSeen } from '@/core/hooks/useIsSeen';
import { SweepingGradient } from '@/platform/SweepingGradient';
import { useTheme } from '@/theme/context';

type SkeletonBaseProps = Omit<SvgProps, 'children'> & {
  /** The shapes, in the coordinates of the drawing. */
  children?: ReactNode;
  foregroundColor?: string;
  backgroundColor?: string;
  alt?: boolean;
};

/** Shapes in place of what is loading, with a band of light that sweeps over them. */
export function SkeletonBase({ children, foregroundColor, backgroundColor, alt, ...props }: SkeletonBaseProps) {
  const { placeholderForeground, placeholderBackground } = useTheme().theme;
  // A colour that is passed in wins; otherwise `alt` decides which of the two theme colours is the
  // base and which the band.
  const base = backgroundColor ?? (alt ? placeholderBackground : placeholderForeground);
  const band = foregroundColor ?? (alt ? placeholderForeground : placeholderBackground);
  // In a browser, svg ids count for the whole page, so with fixed ones a skeleton could pick up
  // another's clip or gradient.
  const id = useId();
  const isSeen = useIsSeen();

  return (
    <Svg width="100%" {...props}>
      <Defs>
        <ClipPath id={`${id}-clip`}>{children}</ClipPath>
        <SweepingGradient id={`${id}-fill`} base={base} band={band} isResting={!isSeen} />
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${id}-fill)`} clipPath={`url(#${id}-clip)`} />
    </Svg>
  );
}
