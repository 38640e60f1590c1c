import type { ThemeId } from '@/theme/types';

/** The colour of small action links: the first in the light and dark themes, the second in the others. */
export const homeActionColor = (id: ThemeId, primary: string, color: string): string =>
  id === 'light' || id === 'dark' ? primary : color;
