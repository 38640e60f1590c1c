/*
 * Shows the star questions and leads on to the text questions, or sends the survey when there are
 * none. Each press goes through `setRate` into `ratesState`, from which the stars are drawn again,
 * so nothing is held in the component itself.
 */
import { useAtomValue } from 'jotai';
import { StyleSheet, View } from 'react-native';
import { ButtonTitle } from '@/components/buttons';
import { asked } from '@/core/shared/asked';
import { useUserSurveyNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { Styles, testID } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { H4 } from '@/theme/texts';
import { advicesState, ratesState } from '../state';
import { setRate } from './session';
import { StarsPick } from './StarsPick';
import { Step } from './Step';
import { useSubmit } from './submit';
import { SurveyForm } from './SurveyForm';

/** The questions that are answered with stars. */
export function Rates() {
  const t = useTranslate();
  const navigation = useUserSurveyNavigation();
  const rates = useAtomValue(ratesState);
  const hasAdvices = useAtomValue(advicesState).length > 0;
  const { submit } = useSubmit();

  // The survey is sent once, by its last step with questions.
  const goOn = () =>
    asked(async (me) => {
      // Nothing is sent here: Advices reads both atoms through `submit` and sends the stars too.
      if (hasAdvices) return navigation.navigate('Advices');
      await me.after(submit());
      navigation.navigate('ThankYou');
    });

  return (
    <SurveyForm testID="user_survey_rates" top={<Step of="rates" />} text={t('userSurvey.rates.description')}>
      {rates.map((rate) => {
        // The app's own titles are text keys; a prompt of the service has no translation and falls
        // back to itself.
        const title = t(rate.title, { defaultValue: rate.title });
        return (
          <View key={rate.id} style={styles.question}>
            <H4 {...testID('user_survey_rates_item_title', title)}>{title}</H4>
            <StarsPick
              {...testID('user_survey_rates_item_title', title)}
              count={rate.stars}
              onChange={(stars) => setRate({ ...rate, stars })}
            />
          </View>
        );
      })}
      <ButtonTitle title={t('userSurvey.continue')} style={Styles.justifyCenter} onPress={goOn} />
    </SurveyForm>
  );
}

const styles = StyleSheet.create({ question: { gap: THEME_SPACE.md } });
