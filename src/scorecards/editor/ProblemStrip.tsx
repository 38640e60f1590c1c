import { StyleSheet, View } from 'react-native';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { palette, THEME_SPACE } from '@/theme/palette';
import { SmallText } from '@/theme/texts';

/** The last change of a scorecard didn't get through, or not yet. */
export type Problem = 'failed' | 'kept';

/** At the bottom, so that no round moves under a finger. */
export function ProblemStrip({ problem }: { problem: Problem }) {
  const t = useTranslate();
  const text = t(`scorecards.${problem}`);
  return (
    <View {...testID('scorecards_problem', text)} aria-live="polite" style={styles.strip}>
      <SmallText style={styles.text}>{text}</SmallText>
      <SafeAreaBottomInset />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    paddingHorizontal: THEME_SPACE.xl,
    paddingVertical: THEME_SPACE.md,
    backgroundColor: palette.warning[100],
  },
  text: { color: palette.warning[400], textAlign: 'center' },
});
