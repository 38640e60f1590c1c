/*
 * Draws a body text in the theme's accent colour, underlined, that hands its `href` to
 * `followLink` when pressed. The caller's `style` comes last, so it can override both.
 */
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

import { getAccentText } from '../accent';
import { createThemeStyles, useThemeStyles } from '../styles';
import { followLink } from './links';
import { BodyText } from './texts';

/**
 * Made outside the component, because the built tables live in what this call returns.
 */
const themeStyles = createThemeStyles((theme) => ({
  link: { color: getAccentText(theme), textDecorationLine: 'underline' as const },
}));

type LinkProps = { children?: ReactNode; href: string; style?: StyleProp<TextStyle> };

export function Link({ children, href, style }: LinkProps) {
  const styles = useThemeStyles(themeStyles);
  return (
    <BodyText accessibilityRole="link" onPress={() => followLink(href)} style={[styles.link, style]}>
      {children}
    </BodyText>
  );
}
