/*
 * Builds the eight themes once at load and takes the list of ids from their keys. `'auto'` passes
 * `isThemeColor` but is no key of `themes`, so it must be turned into an id before a lookup.
 */
import type { Theme, ThemeColor, ThemeId } from '../types';
import { createColourTheme } from './colourThemes';
import { darkTheme, lightTheme } from './plainThemes';

export const themes: Readonly<Record<ThemeId, Theme>> = {
  light: lightTheme,
  dark: darkTheme,
  pink: createColourTheme('pink'),
  green: createColourTheme('green'),
  brown: createColourTheme('brown'),
  gold: createColourTheme('gold'),
  blue: createColourTheme('blue'),
  purple: createColourTheme('purple'),
};

export const themesList = Object.keys(themes) as readonly ThemeId[];

export const isThemeColor = (value: unknown): value is ThemeColor =>
  value === 'auto' || themesList.includes(value as ThemeId);
