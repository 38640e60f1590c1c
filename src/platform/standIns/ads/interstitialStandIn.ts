/*
 * Plays an interstitial ad from request to closing. A successful request loads an ad, and showing
 * it uses it up. The drawn window follows `changes`, while the app hears of the steps through
 * `events`.
 */
import { createListeners } from '../../inner/listeners';
import type { AdError, Interstitial, InterstitialEvent } from '../../types/ads';
import { requestAdStandIn } from './adRequests';

const events = createListeners<{ type: InterstitialEvent; payload?: AdError }>();
const changes = createListeners<void>();
let isLoaded = false;
let isOpen = false;

function open(next: boolean): void {
  isOpen = next;
  changes.emit();
  events.emit({ type: next ? 'adOpened' : 'adClosed' });
}

/** `ShownInterstitial` draws it. */
export const interstitialWindow = {
  isOpen: () => isOpen,
  subscribe: changes.add,
  close: () => open(false),
};

export const interstitialStandIn: Interstitial = {
  setAdUnitID() {},
  requestAd: () =>
    new Promise((resolve, reject) => {
      requestAdStandIn(
        [],
        () => {
          isLoaded = true;
          events.emit({ type: 'adLoaded' });
          resolve();
        },
        (error) => {
          // Only the event carries the error's code; the promise is rejected with the message
          // alone.
          events.emit({ type: 'adFailedToLoad', payload: error });
          reject(new Error(error.message));
        },
      );
    }),
  async showAd() {
    if (!isLoaded || isOpen) throw new Error('There is no ad to show');
    // One load is good for one showing, so a second one needs another successful request.
    isLoaded = false;
    open(true);
  },
  addEventListener: (type, listener) =>
    events.add((event) => {
      if (event.type === type) listener(event.payload);
    }),
};
