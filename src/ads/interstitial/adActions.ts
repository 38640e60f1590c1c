/*
 * Shows interstitials on request, either a sponsor's page or an ad of the ad manager, and reports
 * what happens through onEvent. A request passes the on/off state, the runtime state and the
 * sponsor's entry in turn; one that is refused on the way ends with 'off' and 'break'. Sponsor
 * pages go into adInterstitialModalState and end through their closeEvent, while the ad manager's
 * end through its own events. Both raise one shared count of views, which decides when a sponsor's
 * turn comes.
 */
import { adminKeySelector } from '@/core/admin/flags';
import { analytics } from '@/core/analytics';
import { createEventEmitter } from '@/core/hooks/createEventEmitter';
import type { ConfigNumberKey } from '@/core/remoteConfig/defaults';
import { getConfigNumber, getConfigObject } from '@/core/remoteConfig/getters';
import type { AdActions, AdEvent, AdPlacementKey } from '@/core/shared/adContext';
import { store } from '@/core/store';
import { Alert } from '@/platform/alert';
import { interstitial, type InterstitialEvent } from '@/platform/interstitial';
import { logAd } from '../logAd';
import { INTERSTITIAL_ADS } from '../placements';
import { getSponsorInterstitialAd, isSponsorShown, type SponsorInterstitialEntry } from '../sponsor/sponsorEntry';
import { adInterstitialModalState, adRuntimeState, isAdState } from '../state';

type Report = (type: AdEvent['type']) => void;

const END: ReadonlySet<InterstitialEvent> = new Set(['adClosed', 'adFailedToLoad']);
const EVENTS: InterstitialEvent[] = ['adLoaded', 'adOpened', 'adClosed', 'adFailedToLoad'];

/** Asks the ad manager for an ad and shows it. However that goes, it ends once. */
async function showFromAdManager(placement: AdPlacementKey, path: string, report: Report): Promise<void> {
  let hasEnded = false;
  const end = (type: InterstitialEvent) => {
    if (hasEnded) return;
    hasEnded = true;
    // All four subscriptions go before the report, so an ad that the listener asks for at once
    // isn't heard here.
    for (const subscription of subscriptions) subscription.remove();
    report(type);
    report('break');
    if (store.get(adminKeySelector('isShowAdInfo'))) Alert.alert(placement, path);
  };
  const subscriptions = EVENTS.map((type) =>
    interstitial.addEventListener(type, () => (END.has(type) ? end(type) : report(type))),
  );
  try {
    logAd('requesting interstitial', path, 'for', placement);
    interstitial.setAdUnitID(path);
    await interstitial.requestAd();
    // The end of another request is the end of this one too.
    if (!hasEnded) await interstitial.showAd();
  } catch {
    // A failure may come both as an event and as a rejection; hasEnded lets only the first be
    // reported.
    end('adFailedToLoad');
  }
}

/** The app's interstitials; what they count lives as long as they do. */
export function createAdActions(): AdActions {
  const presses = new Map<string, number>();
  let shownCount = 0;

  function showSponsor(entry: SponsorInterstitialEntry, fields: object | undefined, report: Report): void {
    shownCount += 1;
    const closeEvent = createEventEmitter();
    const subscription = closeEvent.addListener(() => {
      // Once this is removed, a second emit on the same page is silent, so its end is reported
      // once.
      subscription.remove();
      report('adClosed');
      report('break');
    });
    const replaced = store.get(adInterstitialModalState);
    // id and closeEvent stand last, so no field of the entry can replace them.
    store.set(adInterstitialModalState, { ...fields, ...entry, id: shownCount, closeEvent });
    // A page that is still up ends here, after the new one has taken its place in the state.
    replaced?.closeEvent.emit();
  }

  const actions: AdActions = {
    show(placement, { onEvent, sponsor } = {}) {
      const report: Report = (type) => onEvent?.({ type });
      const refuse = () => {
        report('off');
        report('break');
      };
      if (!store.get(isAdState)) return refuse();
      const { ready, reason } = store.get(adRuntimeState);
      if (!ready) {
        const info = `unitId=${placement};reason=${reason}`;
        analytics.log('ad_banner_app_event', { name: 'ad_interstitial_blocked_runtime_not_ready', info });
        return refuse();
      }
      const path = INTERSTITIAL_ADS.get(placement);
      const entry = getSponsorInterstitialAd(
        placement,
        path === undefined ? undefined : shownCount,
        getConfigObject('sponsorInterstitialAd'),
      );
      if (entry && isSponsorShown(entry)) return showSponsor(entry, sponsor, report);
      if (path === undefined || entry?.disabled || entry?.disabledAdmob) return refuse();
      // Counted before the request, so an ad that then fails to load counts as a view too.
      shownCount += 1;
      return showFromAdManager(placement, path, report);
    },
    showByAction(placement, options) {
      if (!store.get(isAdState)) return undefined;
      const action = options?.action ?? '';
      // Presses count per action, not per placement. With a cap of 3, presses 3 and 6 show an ad;
      // the others return without any event.
      const count = (presses.get(action) ?? 0) + 1;
      presses.set(action, count);
      // Any action may have a cap; those without one are shown each time.
      const cap: number | undefined = getConfigNumber(action as ConfigNumberKey);
      return cap && count % cap !== 0 ? undefined : actions.show(placement, options);
    },
  };
  return actions;
}
