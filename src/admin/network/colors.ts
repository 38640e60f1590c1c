import { palette } from '@/theme';

/** The log is dark under every theme. */
export const colors = {
  background: palette.darkMode[800],
  link: palette.primary[200],
  card: palette.darkMode[700],
  text: palette.grayscale[100],
  good: palette.success[400],
  warning: palette.yellow[400],
  bad: palette.danger[400],
  secondary: palette.primary[200],
  onSecondary: palette.grayscale[100],
  muted: palette.grayscale[400],
} as const;
