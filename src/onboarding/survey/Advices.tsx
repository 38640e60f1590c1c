/*
 * Shows the survey's text questions and sends the whole survey. Each keystroke goes through
 * `setAdvice` into `advicesState`, and the inputs render from that atom, so what was typed
 * outlives this screen. This is the last step with questions, so its button submits the stars from
 * the step before as well.
 */
import { useAtomValue } from 'jotai';
import { StyleSheet, View } from 'react-native';
import { ButtonTitleSecondary } from '@/components/buttons';
import { Input } from '@/components/Input';
import { useInputScrollHandler } from '@/core/hooks';
import { asked } from '@/core/shared/asked';
import { useUserSurveyNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { growingField } from '@/platform/growingField';
import { Styles, testID } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { H4 } from '@/theme/texts';
import { advicesState } from '../state';
import { setAdvice } from './session';
import { Step } from './Step';
import { useSubmit } from './submit';
import { SurveyForm } from './SurveyForm';

const MAX_LENGTH = 512;

/** The questions that are answered in words. */
export function Advices() {
  const t = useTranslate();
  const navigation = useUserSurveyNavigation();
  const advices = useAtomValue(advicesState);
  const { submit } = useSubmit();
  const { scrollHandler } = useInputScrollHandler({ extraScrollHeight: -100 });

  // `submitAnswers` rejects when no store took the answers, so ThankYou stands behind the awaited
  // call. The answers stay in their atoms for another try.
  const send = () =>
    asked(async (me) => {
      await me.after(submit());
      navigation.navigate('ThankYou');
    });

  return (
    <SurveyForm
      testID="user_survey_advices_scroll"
      {...scrollHandler}
      top={<Step of="advices" />}
      text={t('userSurvey.advices.description')}
    >
      {advices.map((advice) => {
        // The title is a text key for the app's own questions and plain words for the service's. A
        // prompt such as 'What is missing?' has no translation and is shown as it is.
        const title = t(advice.title, { defaultValue: advice.title });
        return (
          <View key={advice.id} style={styles.question}>
            <H4 {...testID('user_survey_advices_item_title', title)}>{title}</H4>
            <Input
              {...testID('user_survey_advices_item_input', title)}
              multiline
              maxLength={MAX_LENGTH}
              rows={growingField.rows}
              style={[growingField.style, styles.input]}
              value={advice.text}
              onChangeText={(text) => setAdvice({ ...advice, text })}
            />
          </View>
        );
      })}
      <ButtonTitleSecondary title="Submit" style={Styles.justifyCenter} onPress={send} />
    </SurveyForm>
  );
}

/**
 * A maximum height of 100 at 20 a line leaves room for five lines at most.
 */
const styles = StyleSheet.create({ question: { gap: THEME_SPACE.md }, input: { maxHeight: 100, lineHeight: 20 } });
