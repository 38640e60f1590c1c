/*
 * Turns the stored choice and the system appearance into a theme with its markdown styles, and
 * keeps the system bars in its background colour.
 */
import { useLayoutEffect, useMemo } from 'react';

import { appState } from '@/platform/appState';

import { useMarkdownStyles } from './markdownStyles';
import { setBarsStyle } from './setBarsStyle';
import { themes } from './themes';
import type { Theme, ThemeColor, ThemeId } from './types';

const selectTheme = (color: ThemeColor, isDark: boolean): Theme => {
  if (color === 'auto') return isDark ? themes.dark : themes.light;
  // Checks own keys, so an unknown stored value or an inherited name such as 'toString' gives
  // light.
  return Object.hasOwn(themes, color) ? themes[color as ThemeId] : themes.light;
};

/** The theme of a stored choice; the system bars follow it, also after other apps have changed them. */
export function useThemeSelect({ color, isDark }: { color: ThemeColor; isDark: boolean }) {
  const theme = selectTheme(color, isDark);
  const mdStyle = useMarkdownStyles(theme.color);

  // Runs again for a new background, so the listener does not go on applying the old one.
  useLayoutEffect(() => {
    setBarsStyle(theme.background);
    const subscription = appState.subscribe((state) => {
      if (state === 'active') setBarsStyle(theme.background);
    });
    return () => subscription.remove();
  }, [theme.background]);

  // dark repeats isDark, so it is true for gold on a dark system.
  return useMemo(() => ({ theme, mdStyle, dark: isDark }), [theme, mdStyle, isDark]);
}
