/*
 * Shows an ad when the app becomes active again. A placement armed through setIsBackAction is
 * shown once at the next return; without one, a long enough absence since 'background' brings the
 * foreground ad. Both greetings see each state change, the armed one first.
 */
import { logLine } from '@/core/crashLog';
import { getConfigNumber } from '@/core/remoteConfig/getters';
import type { AdActions, AdContextValue, AdPlacementKey } from '@/core/shared/adContext';
import { second } from '@/core/times';
import type { AppStateStatus } from '@/platform/appState';

type ReturnAds = Pick<AdContextValue, 'setIsBackAction'> & { onAppState(status: AppStateStatus): void };

/** Ads that greet those who come back: from a page that the app opened, or after a long time. */
export function createReturnAds({ show }: AdActions): ReturnAds {
  let backAction: AdPlacementKey | undefined;
  // False from the showing of a foreground ad until its 'break', so a second doesn't follow before
  // that.
  let isArmed = true;
  let leftAt: number | undefined;

  function setIsBackAction(placement?: AdPlacementKey, on = false): void {
    logLine(`show ads on return ${on}`);
    backAction = on ? placement : undefined;
  }

  function greetAfterAction(status: AppStateStatus): void {
    if (status !== 'active' || !backAction) return;
    const placement = backAction;
    // Disarmed before the ad is shown, so the next return doesn't show it again.
    setIsBackAction(undefined, false);
    show(placement);
  }

  function greetAfterLong(status: AppStateStatus): void {
    const threshold = getConfigNumber('adReturnFromBack');
    if (threshold <= 0) return;
    if (backAction || !isArmed) {
      leftAt = undefined;
    } else if (status === 'background') {
      leftAt = Date.now();
    } else if (status === 'active' && leftAt !== undefined) {
      const away = Date.now() - leftAt;
      // A departure is measured once; 'active' without a new 'background' then does nothing.
      leftAt = undefined;
      if (away <= threshold * second) return;
      logLine(`Time background ${away / second}, ad show ${threshold}`);
      isArmed = false;
      show('foreground', {
        onEvent: ({ type }) => {
          if (type === 'break') isArmed = true;
        },
      });
    }
  }

  return {
    setIsBackAction,
    onAppState(status) {
      greetAfterAction(status);
      greetAfterLong(status);
    },
  };
}
