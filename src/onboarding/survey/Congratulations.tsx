/*
 * Invites to the survey and picks the step that follows from the questions in the atoms. Someone
 * whose answers could be stored goes on to that step, anybody else is sent to sign in. The store
 * check runs at the press, so a sign-in since the card appeared counts.
 */
import { useAtomValue } from 'jotai';
import { useOpenSignIn } from '@/account/useOpenSignIn';
import { ButtonTitle, ButtonTitleSecondary } from '@/components/buttons';
import { OnboardingIcon } from '@/components/Onboarding/OnboardingIcon';
import { navigationGoBack, useUserSurveyNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { Styles } from '@/theme';
import { icons } from '@/theme/icons';
import { advicesState, ratesState } from '../state';
import { Step } from './Step';
import { hasSurveyStore } from './submit';
import { SurveyCard } from './SurveyCard';
import { useSurveyText } from './useSurveyText';

/** Invites to the survey. */
export function Congratulations() {
  const t = useTranslate();
  const textOf = useSurveyText();
  const navigation = useUserSurveyNavigation();
  const openSignIn = useOpenSignIn();
  // Read from the atoms, so the next step follows when `loadSurvey` swaps the questions while this
  // card is open.
  const hasRates = useAtomValue(ratesState).length > 0;
  const hasAdvices = useAtomValue(advicesState).length > 0;
  // Steps without questions are left out: a survey with text questions alone leads to Advices, and
  // one with neither kind straight to ThankYou.
  const next = hasRates ? 'Rates' : hasAdvices ? 'Advices' : 'ThankYou';
  return (
    <SurveyCard
      id="user_survey_congratulations"
      top={<Step of="invitation" />}
      badge={<OnboardingIcon Icon={icons.Congratulations} iconWidth={32} />}
      title={textOf('invitation_title')}
      text={textOf('invitation_body')}
    >
      <ButtonTitle
        title={t('userSurvey.continue')}
        style={Styles.justifyCenter}
        // Nobody would take the answers of a visitor.
        onPress={() => (hasSurveyStore() ? navigation.navigate(next) : openSignIn())}
      />
      <ButtonTitleSecondary
        alt
        title={t('userSurvey.notNow')}
        style={Styles.justifyCenter}
        onPress={navigationGoBack}
      />
    </SurveyCard>
  );
}
