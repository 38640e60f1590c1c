/*
 * Shows a boxer's wins, losses and draws as three coloured cells, with the knockouts under the
 * first two. How much is shown depends on what the caller's record holds: counts with knockouts,
 * counts alone, or blank cells.
 */
import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/core/shared/text';
import type { BoxerEventAttributes } from '@/services/records';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { H2, SmallText } from '@/theme/texts';

type StatisticsProps = Partial<Pick<BoxerEventAttributes, 'won' | 'won_ko' | 'lost' | 'lost_ko' | 'draw'>> & {
  /** A list tells nothing of knockouts, and another boxer's fight history nothing at all. */
  isWhole?: boolean;
};

/** "25 KO (83%)" of 30 fights; no share of nothing. */
export function getKnockoutText(knockouts: number | null | undefined, fights: number | null | undefined): string {
  // Zero or missing knockouts give "0 KO"; knockouts without a number of fights keep their count
  // but get no share.
  if (!knockouts || !fights) return `${knockouts ?? 0} KO`;
  // Multiplying first keeps whole shares exact: 29 * 100 / 50 is 58, while 29 / 50 * 100 comes out
  // just under 58 and would be cut to 57. Cutting instead of rounding saves 100% for those who won
  // all by knockout.
  return `${knockouts} KO (${Math.floor((knockouts * 100) / fights)}%)`;
}

/** Wins, losses and draws side by side. */
export function Statistics({ won, won_ko, lost, lost_ko, draw, isWhole = true }: StatisticsProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // For a record that isn't whole, a number of losses is the sign that the counts are there.
  const isKnown = isWhole || typeof lost === 'number';
  // Each id is also a style key, alone and with Title after it, so the two must change together.
  const cells = [
    { id: 'won', name: t('boxerProfile.record.wins'), count: won, text: getKnockoutText(won_ko, won) },
    { id: 'lose', name: t('boxerProfile.record.losses'), count: lost, text: getKnockoutText(lost_ko, lost) },
    { id: 'draw', name: t('boxerProfile.record.draws'), count: draw, text: 'DRAW' },
  ] as const;
  // Unknown texts are drawn as a space, so a cell keeps its lines and height. With 25 wins, 20 by
  // knockout, the label ends in "25, 20 KO (80%)"; for draws it ends with the count.
  return (
    <View {...testBox('boxer_profile_statistics')} style={styles.row}>
      {cells.map(({ id, name, count, text }) => (
        <View
          key={id}
          testID={`boxer_profile_statistics_${id}`}
          {...(isKnown && {
            accessible: true,
            // The name is what the colour tells.
            accessibilityLabel: `${name}: ${[count ?? 0, ...(isWhole && id !== 'draw' ? [text] : [])].join(', ')}`,
          })}
          style={[styles.cell, styles[id]]}
        >
          <H2 numberOfLines={1} adjustsFontSizeToFit style={styles[`${id}Title`]}>
            {isKnown ? (count ?? 0) : ' '}
          </H2>
          <SmallText numberOfLines={1} adjustsFontSizeToFit style={styles[`${id}Title`]}>
            {isWhole ? text : ' '}
          </SmallText>
        </View>
      ))}
    </View>
  );
}

/**
 * Only the outer corners of the first and last cell are round, so the three read as one bar.
 */
const themeStyles = createThemeStyles(({ boxerProfile: { statistics }, radius }) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 4 },
    cell: { alignItems: 'center', flex: 1, minHeight: 64, justifyContent: 'center', paddingHorizontal: 4 },
    won: {
      backgroundColor: statistics.win,
      borderBottomLeftRadius: radius.xl,
      borderTopLeftRadius: radius.xl,
    },
    wonTitle: { color: statistics.winTitle },
    lose: { backgroundColor: statistics.lose },
    loseTitle: { color: statistics.loseTitle },
    draw: {
      backgroundColor: statistics.draw,
      borderBottomRightRadius: radius.xl,
      borderTopRightRadius: radius.xl,
    },
    drawTitle: { color: statistics.drawTitle },
  }),
);
