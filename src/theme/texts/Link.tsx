import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

import { navigateToLink } from '@/core/shared/appLinking';

import { getAccentText } from '../accent';
import { createThemeStyles, useThemeStyles } from '../styles';
import { openLink } from './links';
import { BodyText } from './texts';

const themeStyles = createThemeStyles((theme) => ({
  link: { color: getAccentText(theme), textDecorationLine: 'underline' as const },
}));

type LinkProps = { children?: ReactNode; href: string; style?: StyleProp<TextStyle> };

export function Link({ children, href, style }: LinkProps) {
  const styles = useThemeStyles(themeStyles);
  const follow = () => {
    if (href.startsWith('/')) {
      try {
        navigateToLink(href);
        return;
      } catch {
        // No screen for it: the web site may have a page.
      }
    }
    void openLink(href);
  };
  return (
    <BodyText accessibilityRole="link" onPress={follow} style={[styles.link, style]}>
      {children}
    </BodyText>
  );
}
