/*
 * Shows the first card, where a language can be picked from a shortened list. Picking takes effect
 * at once through the selector; the button only confirms the step and moves on, so going on
 * without picking is fine.
 */
import { OnboardingIcon } from '@/components/Onboarding/OnboardingIcon';
import { OnboardingPage } from '@/components/Onboarding/OnboardingPage';
import { onboardingAssets } from '@/components/Onboarding/OnboardingPreview';
import type { Language } from '@/core/shared/language';
import { useOnboardingNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { icons } from '@/theme/icons';
import { LanguagesSelector } from '../LanguagesSelector';
import { setOnboardingStepDone } from '../onboardingProgress';

/**
 * The selector keeps this order and shows nothing beyond it, so Polish, Italian and Arabic aren't
 * offered here.
 */
const ONBOARDING_LANGUAGES: Language[] = ['en', 'es', 'fr', 'de', 'ja', 'uk', 'ru'];

export function Languages() {
  const t = useTranslate();
  const navigation = useOnboardingNavigation();
  return (
    <OnboardingPage
      picture={onboardingAssets.Languages}
      badge={<OnboardingIcon Icon={icons.Languages} iconWidth={34} iconHeight={30} />}
      title={t('onboarding.languages.title')}
      titleOk={t('onboarding.continue')}
      onOk={() => {
        // Once this is stored, a restart begins at GetStarted, the same card that opens next.
        setOnboardingStepDone('languages');
        navigation.replace('GetStarted');
      }}
    >
      <LanguagesSelector languages={ONBOARDING_LANGUAGES} ignoreLimit />
    </OnboardingPage>
  );
}
