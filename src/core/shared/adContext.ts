import { createContext, useContext } from 'react';

/** The place of an ad: "event", "reminder", "bar_action"… */
export type AdPlacementKey = string;

export type AdEvent = {
  /** "off" when there will be nothing to see; "break" always comes last. */
  type: 'off' | 'adLoaded' | 'adOpened' | 'adClosed' | 'adFailedToLoad' | 'break';
};

export type AdShowOptions = {
  onEvent?: (event: AdEvent) => void;
  /** Fields for a sponsor's page, where its own entry has none. */
  sponsor?: Record<string, unknown>;
  /** The counted action; also the key of its cap in the remote configuration. */
  action?: string;
};

export type AdActions = {
  /** Shows the interstitial of one placement now. */
  show(placement: AdPlacementKey, options?: AdShowOptions): unknown;
  /** Counts a press of `options.action`; shows the interstitial on every n-th. */
  showByAction(placement: AdPlacementKey, options?: AdShowOptions): unknown;
};

export type AdContextValue = {
  isAd: boolean;
  ad: AdActions;
  /** Arms the interstitial that greets the user on the next return to the app. */
  setIsBackAction(placement?: AdPlacementKey, on?: boolean): void;
};

/** Without a provider the actions do nothing, so that every screen may call them. */
export const AdContext = createContext<AdContextValue>({
  isAd: true,
  ad: { show() {}, showByAction() {} },
  setIsBackAction() {},
});

export const useAd = (): AdContextValue => useContext(AdContext);
