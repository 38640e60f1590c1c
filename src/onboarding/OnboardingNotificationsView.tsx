/*
 * Shows the card that explains notifications and asks for the permission when its button is
 * pressed. The answer is logged, a granted permission starts switching on the free topics, and
 * then the step is marked as done and the caller's callback decides where to go.
 */
import { OnboardingIcon } from '@/components/Onboarding/OnboardingIcon';
import { OnboardingPage } from '@/components/Onboarding/OnboardingPage';
import { onboardingAssets } from '@/components/Onboarding/OnboardingPreview';
import { analytics } from '@/core/analytics';
import { useTranslate } from '@/core/shared/text';
import { messagingPermissions } from '@/core/utils';
import { enableAllFreeNotificationTopics } from '@/notifications/enableAllFreeNotificationTopics';
import { keepUnchosenTopic } from '@/notifications/useTopic';
import { icons } from '@/theme/icons';
import { setOnboardingStepDone } from './onboardingProgress';

/** Asks for the permission to notify; goes on with `onNext`, however it was answered. */
export function OnboardingNotificationsView({ onNext }: { onNext: () => unknown }) {
  const t = useTranslate();

  // Only the permission is awaited; the topics are switched on in the background. They go through
  // keepUnchosenTopic, so a topic that somebody already chose keeps its value.
  async function ask() {
    const isGranted = await messagingPermissions.request();
    analytics.log(isGranted ? 'notifications_allowed' : 'notifications_blocked');
    // What a slow push service misses is tried again at the next start.
    if (isGranted) enableAllFreeNotificationTopics(keepUnchosenTopic).catch(() => {});
    // Marked after a refusal too, so the card doesn't come back as the starting card at the next
    // launch.
    setOnboardingStepDone('notifications');
    return onNext();
  }

  return (
    <OnboardingPage
      picture={onboardingAssets.AllowNotifications}
      badge={<OnboardingIcon Icon={icons.BellBlue} />}
      title={t('onboarding.allowNotifications.title')}
      text={t('onboarding.allowNotifications.description')}
      titleOk={t('onboarding.continue')}
      onOk={ask}
    />
  );
}
