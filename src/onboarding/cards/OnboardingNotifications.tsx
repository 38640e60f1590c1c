/*
 * Connects the notifications view to the card stack: once answered, it opens the location card or
 * the tabs.
 */
import { useOnboardingNavigation } from '@/core/shared/navigation';
import { OnboardingNotificationsView } from '../OnboardingNotificationsView';
import { openNextCard } from './openNextCard';

export function OnboardingNotifications() {
  const navigation = useOnboardingNavigation();
  return <OnboardingNotificationsView onNext={() => openNextCard(navigation, 'notifications')} />;
}
