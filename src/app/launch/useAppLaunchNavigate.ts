import { useCallback } from 'react';
import { logLine } from '@/core/crashLog';
import { countEntryState } from '@/core/shared/appAtoms';
import { appLinking } from '@/core/shared/appLinking';
import { navigationContainerRef } from '@/core/shared/navigation';
import type { AppRouteName } from '@/core/shared/routes';
import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { inAppReview } from '@/core/utils/inAppReview';
import { withTimeout } from '@/core/utils/timeout';
import { IDFA } from '@/core/utils/trackingConsent';
import { getInitialNotification, getMessaging } from '@/platform/messaging';
import { os } from '@/platform/os';
import { launchFlows } from './launchFlows';

const resetTo = (...names: AppRouteName[]) =>
  navigationContainerRef.reset({ index: names.length - 1, routes: names.map((name) => ({ name })) });

/** Puts the launch's first real screen in the place of the blank start. */
export function useAppLaunchNavigate(): { appLaunchNavigate: () => Promise<void> } {
  const appLaunchNavigate = useCallback(async () => {
    logLine('[PushNav] appLaunch:start');
    if (launchFlows.isVersionUpgradeDue()) return resetTo('VersionUpgrade');
    if (launchFlows.isOnboardingDue()) return resetTo('BottomNavigator', 'OnboardingNavigator');

    try {
      // The link's own screen is open already, below the blank one that goes back to it.
      if (await appLinking.getInitialURL()) {
        navigationContainerRef.navigate('Empty', { checkNavigate: true });
        return;
      }
      if (os === 'ios' && (await getInitialNotification(getMessaging()))) {
        logLine('[PushNav] appLaunch:initial-notification-shell-only');
        return resetTo('BottomNavigator');
      }
    } catch (error) {
      logLine(`[PushNav] appLaunch:unreadable ${String(error)}`);
      return resetTo('BottomNavigator');
    }

    const launchCount = store.get(countEntryState);
    void IDFA();
    void inAppReview(launchCount).catch(() => {});
    const isSurveyDue = await withTimeout(launchFlows.isSurveyDue(launchCount), startPatience).catch(() => false);
    if (isSurveyDue === true) {
      return resetTo('BottomNavigator', 'UserSurveyNavigator');
    }
    logLine('[PushNav] appLaunch:default-bottom');
    resetTo('BottomNavigator');
  }, []);

  return { appLaunchNavigate };
}
