/*
 * Decides which onboarding card comes next and ends the onboarding when none is left. A restart
 * goes by the stored steps alone; moving on from a card also skips questions whose permission is
 * already given.
 */
import { StackActions } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { getConfigString } from '@/core/remoteConfig/getters';
import { navigationContainerRef } from '@/core/shared/navigation';
import { IDFA, locationPermissions, messagingPermissions } from '@/core/utils';
import type { OnboardingRoutes } from '../feature';
import { isOnboardingStepDone, setOnboardingCompleted } from '../onboardingProgress';

/** The first card that wasn't confirmed yet. */
export function getInitialOnboardingRoute(): keyof OnboardingRoutes {
  if (!isOnboardingStepDone('languages')) return 'Languages';
  if (!isOnboardingStepDone('getStarted')) return 'GetStarted';
  // Location is the last card, so it is the answer once the three before it are done.
  return isOnboardingStepDone('notifications') ? 'Location' : 'Notifications';
}

function openTabs(): void {
  setOnboardingCompleted(true);
  if (getConfigString('idfaShow') === 'last') void IDFA();
  navigationContainerRef.dispatch(StackActions.popTo('BottomNavigator'));
}

/** Cards that ask for a permission, which isn't needed once it is given. */
const QUESTIONS = [
  { step: 'notifications', route: 'Notifications', permission: messagingPermissions },
  { step: 'location', route: 'Location', permission: locationPermissions },
] as const;

/** Opens the next card that is still needed, or ends the onboarding. */
export async function openNextCard(
  navigation: StackNavigationProp<OnboardingRoutes>,
  confirmed: 'getStarted' | 'notifications' | 'location',
): Promise<void> {
  // An unlisted step gives -1, so 'getStarted' slices from 0 and keeps both questions;
  // 'notifications' slices from 1 and keeps location; 'location' slices from 2 and keeps none.
  const following = QUESTIONS.slice(QUESTIONS.findIndex(({ step }) => step === confirmed) + 1);
  for (const { step, route, permission } of following) {
    // The stored step is read first, so a question already answered costs no permission check.
    if (!isOnboardingStepDone(step) && !(await permission.check())) return navigation.replace(route);
  }
  openTabs();
}
