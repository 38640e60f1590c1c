import { useAtom } from 'jotai';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { useAnnounced } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { userDataService } from '@/services/serviceFetch';
import { documentsService } from '@/services/watched';
import { testBox } from '@/theme';
import { palette, THEME_SPACE } from '@/theme/palette';
import { SmallText } from '@/theme/texts';
import { problemState } from '../state';

/** What is in the way of the last change. At the bottom, so that no round moves under a finger. */
export function ProblemStrip({ card }: { card: string }) {
  const t = useTranslate();
  const [problem, setProblem] = useAtom(problemState(card));
  useEffect(() => {
    // What is kept goes out by itself, and tells of its end.
    if (problem !== 'failed') return undefined;
    const waiters = [userDataService, documentsService].map((store) =>
      // Nothing is tried here, only the return of a store is heard.
      store.waiter(() => setProblem(undefined), { isRestless: true }),
    );
    return () => waiters.forEach(({ stop }) => stop());
  }, [problem, setProblem]);
  const text = problem && t(`scorecards.${problem}`);
  useAnnounced(text);
  if (!text) return null;
  return (
    <View {...testBox('scorecards_problem', text)} style={styles.strip}>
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
