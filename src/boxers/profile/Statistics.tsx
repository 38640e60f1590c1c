import { StyleSheet, View } from 'react-native';
import type { BoxerEventAttributes } from '@/services/records';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { H2, SmallText } from '@/theme/texts';

type StatisticsProps = Partial<Pick<BoxerEventAttributes, 'won' | 'won_ko' | 'lost' | 'lost_ko' | 'draw'>> & {
  /** A list tells nothing of knockouts, and another boxer's fight history nothing at all. */
  isWhole?: boolean;
};

/** "25 KO (83%)" of 30 fights; no share of nothing. */
export function getKnockoutText(knockouts: number | null | undefined, fights: number | null | undefined): string {
  if (!knockouts || !fights) return `${knockouts ?? 0} KO`;
  return `${knockouts} KO (${Math.floor((knockouts * 100) / fights)}%)`;
}

/** Wins, losses and draws side by side. */
export function Statistics({ won, won_ko, lost, lost_ko, draw, isWhole = true }: StatisticsProps) {
  const styles = useThemeStyles(themeStyles);
  const isKnown = isWhole || typeof lost === 'number';
  const cells = [
    { id: 'won', count: won, text: getKnockoutText(won_ko, won), look: styles.won, title: styles.wonTitle },
    { id: 'lose', count: lost, text: getKnockoutText(lost_ko, lost), look: styles.lost, title: styles.lostTitle },
    { id: 'draw', count: draw, text: 'DRAW', look: styles.drawn, title: styles.drawnTitle },
  ];
  return (
    <View {...testBox('boxer_profile_statistics')} style={styles.row}>
      {cells.map(({ id, count, text, look, title }) => (
        <View key={id} testID={`boxer_profile_statistics_${id}`} style={[styles.cell, look]}>
          <H2 numberOfLines={1} adjustsFontSizeToFit style={title}>
            {isKnown ? (count ?? 0) : ' '}
          </H2>
          <SmallText numberOfLines={1} adjustsFontSizeToFit style={title}>
            {isWhole ? text : ' '}
          </SmallText>
        </View>
      ))}
    </View>
  );
}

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
    lost: { backgroundColor: statistics.lose },
    lostTitle: { color: statistics.loseTitle },
    drawn: {
      backgroundColor: statistics.draw,
      borderBottomRightRadius: radius.xl,
      borderTopRightRadius: radius.xl,
    },
    drawnTitle: { color: statistics.drawTitle },
  }),
);
