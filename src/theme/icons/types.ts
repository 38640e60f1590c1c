import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type IconProps = {
  width?: number;
  height?: number;
  /** Strokes and shapes. */
  color?: string;
  /** Inside of a shape that can be filled. */
  fill?: string;
  style?: StyleProp<ViewStyle>;
};

export type IconComponent = ComponentType<IconProps>;
