/*
 * Shows the card that asks for the location permission when its button is pressed. Either answer
 * is logged, completes the step and leads on through openNextCard.
 */
import { OnboardingIcon } from '@/components/Onboarding/OnboardingIcon';
import { OnboardingPage } from '@/components/Onboarding/OnboardingPage';
import { onboardingAssets } from '@/components/Onboarding/OnboardingPreview';
import { analytics } from '@/core/analytics';
import { useOnboardingNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { locationPermissions } from '@/core/utils';
import { icons } from '@/theme/icons';
import { setOnboardingStepDone } from '../onboardingProgress';
import { openNextCard } from './openNextCard';

export function OnboardingLocation() {
  const t = useTranslate();
  const navigation = useOnboardingNavigation();

  async function ask() {
    const isGranted = await locationPermissions.request();
    // Logged once the question has been answered, so a prompt that is still open leaves no event.
    analytics.log('location_prompted');
    analytics.log(isGranted ? 'location_allowed' : 'location_blocked');
    setOnboardingStepDone('location');
    // No question follows this one, so this completes the onboarding and opens the tabs, after a
    // refusal as well.
    return openNextCard(navigation, 'location');
  }

  return (
    <OnboardingPage
      picture={onboardingAssets.EnableLocation}
      badge={<OnboardingIcon Icon={icons.PinEmpty} />}
      title={t('onboarding.enableLocation.title')}
      text={t('onboarding.enableLocation.description')}
      titleOk={t('onboarding.continue')}
      onOk={ask}
    />
  );
}
