/*
 * Picks backgroundAlt for the light theme and background for any other.
 */
import { useTheme } from '@/theme/context';

export function useHeaderBackground(): string {
  const { id, background, backgroundAlt } = useTheme().theme;
  return id === 'light' ? backgroundAlt : background;
}
