/*
 * Lays out the live and postponed pills in one row, with the caller's style deciding where that
 * row sits.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { FightLive } from '../FightLive';
import { FightPostponed } from '../list/FightPostponed';

type EventPillsProps = { isEventNow: boolean; isPostponed: boolean; style?: StyleProp<ViewStyle> };

/** The state of the event in words, side by side. */
export function EventPills({ isEventNow, isPostponed, style }: EventPillsProps) {
  // Leaves no empty row behind, whose margin from the caller's style would still take up space.
  if (!isEventNow && !isPostponed) return null;
  return (
    <View style={[styles.row, style]}>
      {isEventNow ? <FightLive {...testBox('fight_live_indicator', 'LIVE')} type="big" style={styles.pill} /> : null}
      {isPostponed ? (
        <FightPostponed {...testBox('fight_live_indicator', 'POSTPONED')} type="big" style={styles.pill} />
      ) : null}
    </View>
  );
}

/**
 * Relative position with zero offsets keeps each pill in the row's flow, where the gap can
 * separate them.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: THEME_SPACE.md },
  pill: { left: 0, position: 'relative', top: 0 },
});
