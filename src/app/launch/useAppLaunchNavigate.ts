/*
 * Chooses the first screen by asking in a fixed order: update, onboarding, link, on iOS a
 * notification, then the survey. The first that applies ends the run, and the tabs are left when
 * none does. Tracking consent and the review prompt come late in that order, so they don't run
 * when something earlier applies. The same run starts again, with a flag, when the user puts the
 * update off.
 */
import { useCallback, useEffect } from 'react';
import { countEntryState } from '@/core/shared/appAtoms';
import { appLinking, getLinkState } from '@/core/shared/appLinking';
import { navigationContainerRef } from '@/core/shared/navigation';
import type { AppRouteName } from '@/core/shared/routes';
import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { inAppReview } from '@/core/utils/inAppReview';
import { withTimeout } from '@/core/utils/timeout';
import { IDFA } from '@/core/utils/trackingConsent';
import { InitialNotification } from '@/notifications/InitialNotification';
import { notificationNavLog } from '@/notifications/notificationNavLog';
import { clearPendingNotificationPress } from '@/notifications/pendingPress';
import { registerVersionUpgradeContinue } from '@/onboarding/versionUpgrade';
import { os } from '@/platform/os';
import { launchFlows } from './launchFlows';

/**
 * The last name is the screen on top: two names give index 1, with the tabs beneath.
 */
const resetTo = (...names: AppRouteName[]) =>
  navigationContainerRef.reset({ index: names.length - 1, routes: names.map((name) => ({ name })) });

/** Opens the link's screen anew, over the tabs; one that leads back to the update leads to the tabs alone. */
function reopenLink(link: string): void {
  const state = getLinkState(link);
  // Going back to the update just put off would lead the user in a circle.
  if (!state || state.routes.some(({ name }) => name === 'VersionUpgrade')) return resetTo('BottomNavigator');
  navigationContainerRef.reset(state);
}

/** Puts the launch's first real screen in the place of the blank start, or of an update that was put off. */
export function useAppLaunchNavigate(): { appLaunchNavigate: () => Promise<void> } {
  const appLaunchNavigate = useCallback(async (isUpdatePutOff = false) => {
    notificationNavLog('appLaunch:start');
    clearPendingNotificationPress();
    InitialNotification.resetInMemoryCache();
    if (launchFlows.isVersionUpgradeDue()) return resetTo('VersionUpgrade');
    if (launchFlows.isOnboardingDue()) return resetTo('BottomNavigator', 'OnboardingNavigator');

    try {
      const link = await appLinking.getInitialURL();
      // The update's reset has thrown away the link's screens, so they are built anew here.
      if (link && isUpdatePutOff) return reopenLink(link);
      if (link) {
        // The link's own screen is open already, below the blank one that goes back to it.
        navigationContainerRef.navigate('Empty', { checkNavigate: true });
        return;
      }
      if (os === 'ios' && (await InitialNotification.getInitialNotification())) {
        notificationNavLog('appLaunch:initial-notification-shell-only');
        return resetTo('BottomNavigator');
      }
    } catch (error) {
      notificationNavLog(`appLaunch:unreadable ${String(error)}`);
      return resetTo('BottomNavigator');
    }

    const launchCount = store.get(countEntryState);
    void IDFA();
    void inAppReview(launchCount).catch(() => {});
    const isSurveyDue = await withTimeout(launchFlows.isSurveyDue(launchCount), startPatience).catch(() => false);
    // Compared with true itself: an answer that comes too late or fails leads to the tabs.
    if (isSurveyDue === true) {
      return resetTo('BottomNavigator', 'UserSurveyNavigator');
    }
    notificationNavLog('appLaunch:default-bottom');
    resetTo('BottomNavigator');
  }, []);

  // The effect hands back what the registration returns, so it can be undone on unmount.
  useEffect(() => registerVersionUpgradeContinue(() => appLaunchNavigate(true)), [appLaunchNavigate]);

  return { appLaunchNavigate };
}
