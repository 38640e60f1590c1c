/*
 * Lays three coloured cells side by side, with the colours taken from the theme's boxer statistics
 * and the frame chosen by the theme's id.
 */
import { StyleSheet, View } from 'react-native';
import { createThemeStyles, palette, useThemeStyles } from '@/theme';
import { opacify } from '@/theme/colour';
import { Text } from '@/theme/texts';

/**
 * Null and undefined both show as 0, so an unknown record looks like an empty one.
 */
type BoxerRecordBadgeProps = { won?: number | null; lost?: number | null; draw?: number | null };

/** Wins, losses and draws in one small badge. */
export function BoxerRecordBadge({ won, lost, draw }: BoxerRecordBadgeProps) {
  const styles = useThemeStyles(themeStyles);
  return (
    <View style={styles.badge}>
      <Text maxFontSizeMultiplier={1.3} style={[styles.cell, styles.won]}>
        {won ?? 0}
      </Text>
      <Text maxFontSizeMultiplier={1.3} style={[styles.cell, styles.lost]}>
        {lost ?? 0}
      </Text>
      <Text maxFontSizeMultiplier={1.3} style={[styles.cell, styles.draw]}>
        {draw ?? 0}
      </Text>
    </View>
  );
}

const themeStyles = createThemeStyles(({ id, primary, radius, boxerProfile: { statistics } }, { h5 }) => {
  // These two themes use one grey for the frame and the dividing lines. Any other theme gets a
  // translucent frame and dividing lines in its primary colour.
  const isPlain = id === 'light' || id === 'dark';
  const plainBorder = id === 'light' ? palette.grayscale[300] : palette.darkMode[400];
  const border = isPlain ? plainBorder : opacify(palette.grayscale[100], 0.7);
  // The hidden overflow clips the cells' square backgrounds to the rounded corners. The side
  // borders of the middle cell are the two dividing lines, so the outer cells need none.
  return StyleSheet.create({
    badge: {
      alignSelf: 'flex-start',
      borderColor: border,
      borderRadius: radius.md,
      borderWidth: 1,
      flexDirection: 'row',
      overflow: 'hidden',
    },
    cell: {
      ...h5,
      fontVariant: ['tabular-nums'],
      lineHeight: 20,
      minWidth: 30,
      paddingHorizontal: 4,
      textAlign: 'center',
    },
    won: { backgroundColor: statistics.win, color: statistics.winTitle },
    lost: {
      backgroundColor: statistics.lose,
      borderColor: isPlain ? border : primary,
      borderLeftWidth: 1,
      borderRightWidth: 1,
      color: statistics.loseTitle,
    },
    draw: { backgroundColor: statistics.draw, color: statistics.drawTitle },
  });
});
