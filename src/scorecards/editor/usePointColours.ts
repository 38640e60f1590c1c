/*
 * Picks the text and ground colours for a boxer's points, by whether he leads, trails or isn't
 * scored yet, from the current theme.
 */
import { useTheme } from '@/theme';
import { contrast, opacify } from '@/theme/colour';
import { palette } from '@/theme/palette';

/**
 * Least contrast that the grey needs against the card; below it, the theme's text colour at 0.7
 * opacity takes its place.
 */
const VISIBLE = 1.5;

type PointColours = { text: { color: string }; ground?: { backgroundColor: string } };

/** Green leads, red trails, grey isn't scored; the grounds keep them legible in every theme. */
export function usePointColours(): Record<'ahead' | 'behind' | 'open', PointColours> {
  const { boxerProfile, card, color } = useTheme().theme;
  const { win, winTitle, lose, loseTitle } = boxerProfile.statistics;
  const grey = palette.text.subtle;
  return {
    ahead: { text: { color: winTitle }, ground: { backgroundColor: win } },
    behind: { text: { color: loseTitle }, ground: { backgroundColor: lose } },
    open: { text: { color: contrast(grey, card) < VISIBLE ? opacify(color, 0.7) : grey } },
  };
}
