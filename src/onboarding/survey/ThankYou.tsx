/*
 * Closes the survey with a card of thanks and a button to the main tabs. It is given no step pill,
 * since `Step` doesn't count this card.
 */
import { ButtonTitle } from '@/components/buttons';
import { OnboardingLogo } from '@/components/Onboarding/OnboardingLogo';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { Styles } from '@/theme';
import { SurveyCard } from './SurveyCard';
import { useSurveyText } from './useSurveyText';

export function ThankYou() {
  const t = useTranslate();
  const textOf = useSurveyText();
  // The app's navigation and not the survey's, because 'BottomNavigator' isn't among the survey's
  // routes.
  const navigation = useAppNavigation();
  return (
    <SurveyCard
      id="user_survey_thank_you"
      badge={<OnboardingLogo />}
      title={textOf('thank_you_title')}
      text={textOf('thank_you_body')}
    >
      <ButtonTitle
        alt
        title={t('userSurvey.closeSurvey')}
        style={Styles.justifyCenter}
        onPress={() => navigation.navigate('BottomNavigator')}
      />
    </SurveyCard>
  );
}
