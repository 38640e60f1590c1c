/*
 * Shows the position in the survey as a pill, counted from the questions now in the atoms. The
 * numbers change by themselves when another survey is loaded.
 */
import { useAtomValue } from 'jotai';
import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { H5 } from '@/theme/texts';
import { advicesState, ratesState } from '../state';

/** Says which of the survey's steps this is; a step without questions doesn't count. */
export function Step({ of }: { of: 'invitation' | 'rates' | 'advices' }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // 1 when the step exists and 0 when not, so that it can be added up below.
  const rates = Number(useAtomValue(ratesState).length > 0);
  const advices = Number(useAtomValue(advicesState).length > 0);
  // With both kinds of questions, advices is step 3 of 3; without rates it is 2 of 2. The
  // invitation counts as the first step.
  const from = { invitation: 1, rates: 2, advices: 2 + rates }[of];
  return (
    <View {...testBox('user_survey_step')} style={styles.pill}>
      <H5 style={styles.text}>{t('userSurvey.steps', { from, to: 1 + rates + advices })}</H5>
    </View>
  );
}

const themeStyles = createThemeStyles(({ userSurvey, radius, space }) =>
  StyleSheet.create({
    pill: {
      alignSelf: 'center',
      paddingHorizontal: space.xl,
      paddingVertical: space.sm,
      borderRadius: radius.xl,
      backgroundColor: userSurvey.step.background,
    },
    text: { textAlign: 'center', opacity: 0.5 },
  }),
);
