import { AdEventType, GAMInterstitialAd } from 'react-native-google-mobile-ads';
import { createListeners } from './inner/listeners';
import { inOwnWindow } from './inner/ownWindows';
import { startedAds } from './inner/startedAds.native';
import type { AdError, Interstitial, InterstitialEvent } from './types/ads';

export type { AdError, Interstitial, InterstitialEvent } from './types/ads';

const events = createListeners<{ type: InterstitialEvent; payload?: AdError }>();
let unitId = '';
let ad: GAMInterstitialAd | undefined;

/** The SDK makes an object for each ad; here one stands for all of them. */
export const interstitial: Interstitial = {
  setAdUnitID(path) {
    unitId = path;
  },
  async requestAd() {
    await startedAds();
    await new Promise<void>((resolve, reject) => {
      const asked = GAMInterstitialAd.createForAdRequest(unitId);
      asked.addAdEventListener(AdEventType.LOADED, () => {
        ad = asked;
        events.emit({ type: 'adLoaded' });
        resolve();
      });
      asked.addAdEventListener(AdEventType.OPENED, () => events.emit({ type: 'adOpened' }));
      asked.addAdEventListener(AdEventType.CLOSED, () => events.emit({ type: 'adClosed' }));
      asked.addAdEventListener(AdEventType.ERROR, (error) => {
        // The rest is where in the SDK it was made.
        const { code, message } = error;
        events.emit({ type: 'adFailedToLoad', payload: { code, message } });
        reject(error);
      });
      asked.load();
    });
  },
  async showAd() {
    if (!ad) throw new Error('There is no ad to show');
    const shown = ad;
    ad = undefined;
    const closed = new Promise<void>((resolve) => {
      for (const end of [AdEventType.CLOSED, AdEventType.ERROR]) shown.addAdEventListener(end, () => resolve());
    });
    const opened = shown.show();
    inOwnWindow(() => Promise.all([opened, closed])).catch(() => {});
    await opened;
  },
  addEventListener: (type, listener) =>
    events.add((event) => {
      if (event.type === type) listener(event.payload);
    }),
};
