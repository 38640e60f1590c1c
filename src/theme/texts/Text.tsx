/*
 * Puts the theme's colour first in the style list of the platform's text, so a later `color` from
 * the caller wins. `Text` also shortens a plain string when its lines are limited; `AnimText`
 * passes its children on as they are.
 */
import { useContext } from 'react';
import { Animated } from 'react-native';
import type { ComponentProps } from 'react';

import { Text as PlatformText, type TextProps } from '@/platform/Text';

import { ThemesContext } from '../context';
import { firstLines } from './firstLines';

export type { TextProps } from '@/platform/Text';

/**
 * Made once: a new component type on each render would mount the text anew.
 */
const PlatformAnimText = Animated.createAnimatedComponent(PlatformText);

export type AnimTextProps = ComponentProps<typeof PlatformAnimText>;

/** The platform's text in the theme's colour. */
export function Text({ style, children, ...props }: TextProps) {
  const { color } = useContext(ThemesContext).theme;
  // Read without being taken out of `props`, so the platform still limits the lines itself.
  const { numberOfLines } = props;
  return (
    <PlatformText {...props} style={[{ color }, style]}>
      {numberOfLines && typeof children === 'string' ? firstLines(children, numberOfLines) : children}
    </PlatformText>
  );
}

/** `Text` that takes animated style values. */
export function AnimText({ style, ...props }: AnimTextProps) {
  const { color } = useContext(ThemesContext).theme;
  return <PlatformAnimText {...props} style={[{ color }, style]} />;
}
