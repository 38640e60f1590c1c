/** The theming for features. Rooms below them import the single files. */
export { useTheme } from './context';
export { palette } from './palette';
export { createThemeStyles, Styles, useThemeStyles } from './styles';
export { testBox, testID } from './testID';
export type { ColorPair, Theme, ThemeColor } from './types';
