/*
 * Carries the theme in force and the language of the text presets down to the components. Without
 * a provider above them, readers get the light theme, empty markdown styles, English and a
 * `switchTheme` that does nothing.
 */
import { createContext, useContext } from 'react';

import type { Language } from '@/core/shared/language';

import type { MarkdownStyles } from './markdownStyles';
import { themes } from './themes';
import type { Theme, ThemeColor } from './types';

export type ThemesContextValue = {
  /** The stored choice has been checked. */
  isSyncTheme: boolean;
  /**
   * The choice itself, which may be 'auto', whereas `theme` is what is drawn for it.
   */
  themeColor: ThemeColor;
  switchTheme: (choice: ThemeColor) => void;
  theme: Theme;
  mdStyle: MarkdownStyles;
  dark: boolean;
};

export const ThemesContext = createContext<ThemesContextValue>({
  isSyncTheme: false,
  themeColor: 'auto',
  switchTheme: () => {},
  theme: themes.light,
  mdStyle: {},
  dark: false,
});

/** The language whose text presets are in force. */
export const TextKeyContext = createContext<Language>('en');

export const useTheme = () => useContext(ThemesContext);
