/*
 * Shows the welcome card, which asks for nothing itself. Its button marks the step as done and
 * leaves the choice of the next card to openNextCard.
 */
import { OnboardingLogo } from '@/components/Onboarding/OnboardingLogo';
import { OnboardingPage } from '@/components/Onboarding/OnboardingPage';
import { onboardingAssets } from '@/components/Onboarding/OnboardingPreview';
import { useOnboardingNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { setOnboardingStepDone } from '../onboardingProgress';
import { openNextCard } from './openNextCard';

export function GetStarted() {
  const t = useTranslate();
  const navigation = useOnboardingNavigation();
  return (
    <OnboardingPage
      picture={onboardingAssets.GetStarted}
      badge={<OnboardingLogo />}
      title={t('onboarding.corvane.title')}
      text={t('onboarding.corvane.description')}
      titleOk={t('onboarding.continue')}
      onOk={() => {
        setOnboardingStepDone('getStarted');
        // Both permission cards come after this one, so the tabs open directly when neither is
        // needed any more.
        return openNextCard(navigation, 'getStarted');
      }}
    />
  );
}
