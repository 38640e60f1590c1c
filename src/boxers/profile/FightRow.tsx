import { Pressable, StyleSheet, View } from 'react-native';
import { NoPortrait, PictureOr } from '@/components/images';
import { analytics } from '@/core/analytics';
import { useIsNarrow } from '@/core/hooks';
import { useAppNavigation } from '@/core/shared/navigation';
import { noButton } from '@/platform/noButton';
import { createThemeStyles, palette, testID, useThemeStyles } from '@/theme';
import { BodyText, SmallText } from '@/theme/texts';
import type { FightHistoryEntry } from './parseFightHistory';

/** One fight of the past; a known opponent opens. */
export function FightRow({ record }: { record: FightHistoryEntry }) {
  const { date, name, rounds, result, boxer } = record;
  const { navigate } = useAppNavigation();
  const styles = useThemeStyles(themeStyles);
  // The name needs the place of the rounds, which stand below the date then.
  const isNarrow = useIsNarrow();
  // Only the first letter counts: "W-KO" is won, "L-UD" is lost, and "D" or whatever else is
  // drawn. The word also picks the styles of the badge and its text, so a new look needs both, as
  // in won and wonText.
  const look = result.startsWith('W') ? 'won' : result.startsWith('L') ? 'lost' : 'drawn';
  const open = () => {
    // Logged before the check for a boxer, so the event doesn't depend on a known opponent.
    analytics.log('boxer_profile_opponent_tap', { name });
    // The record goes under attributes, a shape that createBoxerParamsExtend unwraps.
    if (boxer) navigate('BoxerProfile', { attributes: boxer });
  };
  // The name takes the width that the other columns leave. On a narrow screen it may also shrink
  // to 0.8 of its 13 points, about 10.4, to fit its two lines.
  return (
    <View testID="boxer_profile_fight" style={styles.row}>
      <View style={styles.date}>
        <SmallText>{date}</SmallText>
        {isNarrow ? <SmallText style={styles.rounds}>{rounds}</SmallText> : null}
      </View>
      <Pressable
        {...testID('boxer_profile_opponent', name)}
        {...(boxer ? { role: 'link' } : noButton)}
        style={({ pressed }) => [styles.opponent, pressed && styles.pressed]}
        onPress={open}
      >
        <View style={styles.picture}>
          <PictureOr uri={boxer?.image_data?.thumb_src} standIn={<NoPortrait />} style={StyleSheet.absoluteFill} />
        </View>
        <BodyText
          numberOfLines={2}
          adjustsFontSizeToFit={isNarrow}
          minimumFontScale={0.8}
          style={[styles.name, isNarrow && styles.narrow, boxer && styles.linked]}
        >
          {name}
        </BodyText>
      </Pressable>
      {isNarrow ? null : <SmallText style={[styles.rounds, styles.roundsColumn]}>{rounds}</SmallText>}
      <View style={[styles.badge, styles[look]]}>
        <SmallText numberOfLines={1} maxFontSizeMultiplier={1.3} style={[styles.result, styles[`${look}Text`]]}>
          {result}
        </SmallText>
      </View>
    </View>
  );
}

/**
 * The picture fills its box absolutely, so the box needs its own size, and the hidden overflow
 * cuts it to a circle: radius 16 is half of 32. The least widths of date, rounds and badge keep
 * the columns in line from row to row.
 */
const themeStyles = createThemeStyles(({ background3, boxerProfile }) =>
  StyleSheet.create({
    row: { alignItems: 'center', flexDirection: 'row', gap: 8 },
    date: { minWidth: 60 },
    opponent: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 8 },
    pressed: { opacity: 0.7 },
    picture: { backgroundColor: background3, borderRadius: 16, height: 32, overflow: 'hidden', width: 32 },
    name: { flex: 1, minWidth: 0 },
    narrow: { fontSize: 13, lineHeight: 17 },
    linked: { color: boxerProfile.linkedBoxerName },
    rounds: { color: palette.grayscale[400] },
    roundsColumn: { textAlign: 'center', minWidth: 40 },
    badge: { alignItems: 'center', borderRadius: 1000, paddingHorizontal: 4, paddingVertical: 4, minWidth: 58 },
    result: { fontSize: 12, fontWeight: '600' },
    won: { backgroundColor: palette.success[100] },
    wonText: { color: palette.success[400] },
    lost: { backgroundColor: palette.background.secondary.subtle },
    lostText: { color: palette.danger[400] },
    drawn: { backgroundColor: palette.grayscale.subtle },
    drawnText: { color: palette.grayscale[900] },
  }),
);
