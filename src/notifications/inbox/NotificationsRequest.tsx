import { useGoBack } from '@/core/hooks';
import { navigationContainerRef } from '@/core/shared/navigation';
import { OnboardingNotificationsView } from '@/onboarding/OnboardingNotificationsView';

function leave(): void {
  if (navigationContainerRef.canGoBack()) navigationContainerRef.goBack();
  else navigationContainerRef.navigate('Notifications');
}

/** Asks for the permission on the way to the inbox. */
export function NotificationsRequest() {
  useGoBack();
  return <OnboardingNotificationsView onNext={leave} />;
}
