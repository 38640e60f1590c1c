import { useMemo } from 'react';

import { useMarkdownStyles } from './markdownStyles';
import { themes } from './themes';
import type { Theme, ThemeColor, ThemeId } from './types';

const selectTheme = (color: ThemeColor, isDark: boolean): Theme => {
  if (color === 'auto') return isDark ? themes.dark : themes.light;
  return Object.hasOwn(themes, color) ? themes[color as ThemeId] : themes.light;
};

/** The theme of a stored choice. */
export function useThemeSelect({ color, isDark }: { color: ThemeColor; isDark: boolean }) {
  const theme = selectTheme(color, isDark);
  const mdStyle = useMarkdownStyles(theme.color);

  return useMemo(() => ({ theme, mdStyle, dark: isDark }), [theme, mdStyle, isDark]);
}
