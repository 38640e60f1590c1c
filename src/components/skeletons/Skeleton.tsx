/*
 * Draws one rounded rectangle in place of content, or the children once `loading` is false. The
 * outer `View` takes the size and the padding, and the drawing fills what the padding leaves.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { DimensionValue } from 'react-native';
import { Rect } from 'react-native-svg';

import { SkeletonBase } from './SkeletonBase';

type Props = {
  /** False draws the children instead. */
  loading?: boolean;
  height?: DimensionValue;
  maxHeight?: DimensionValue;
  width?: DimensionValue;
  maxWidth?: DimensionValue;
  aspectRatio?: number;
  px?: number;
  py?: number;
  pt?: number;
  pb?: number;
  /** Corner radius of the shape. */
  rx?: number;
  /**
   * Swaps the theme colours of the shape and of the band that sweeps over it.
   */
  alt?: boolean;
  children?: ReactNode;
};

export function Skeleton({ loading = true, width = '100%', rx = 8, alt = false, children, ...box }: Props) {
  if (!loading) return children;
  const { height, maxHeight, maxWidth, aspectRatio, px, py, pt, pb } = box;
  // An `aspectRatio` of 0 counts as not given.
  const size = { width, height, maxWidth, maxHeight, aspectRatio: aspectRatio || undefined };
  // `pt` and `pb` win over `py` on their own edge.
  const spacing = { paddingHorizontal: px, paddingVertical: py, paddingTop: pt, paddingBottom: pb };
  return (
    <View style={[size, spacing]}>
      <SkeletonBase alt={alt} width="100%" height="100%">
        <Rect width="100%" height="100%" rx={rx} />
      </SkeletonBase>
    </View>
  );
}
