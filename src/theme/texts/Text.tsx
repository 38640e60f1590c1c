import { useContext } from 'react';
import { Animated } from 'react-native';
import type { ComponentProps } from 'react';

import { Text as PlatformText, type TextProps } from '@/platform/Text';

import { ThemesContext } from '../context';

export type { TextProps } from '@/platform/Text';

const PlatformAnimText = Animated.createAnimatedComponent(PlatformText);

export type AnimTextProps = ComponentProps<typeof PlatformAnimText>;

/** The platform's text in the theme's colour. */
export function Text({ style, ...props }: TextProps) {
  const { color } = useContext(ThemesContext).theme;
  return <PlatformText {...props} style={[{ color }, style]} />;
}

/** `Text` that takes animated style values. */
export function AnimText({ style, ...props }: AnimTextProps) {
  const { color } = useContext(ThemesContext).theme;
  return <PlatformAnimText {...props} style={[{ color }, style]} />;
}
