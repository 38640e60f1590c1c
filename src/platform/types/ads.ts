import type { StyleProp, ViewStyle } from 'react-native';
import type { Subscription } from '../inner/listeners';

export type AdSize = { width: number; height: number };
export type AdError = { code?: string | number; message?: string };

/** Each system tells the size of the ad that came in its own way. */
export type AdLoadEvent = { measurements?: { adWidth: number; adHeight: number }; gadSize?: AdSize };

/** One request for an ad; a new instance makes a new one. Sizes are width "x" height. */
export type AdBannerProps = {
  adUnitID: string;
  adSize: string;
  validAdSizes: readonly string[];
  onAdLoaded: (event: AdLoadEvent) => void;
  onSizeChange: (size: AdSize) => void;
  onAdFailedToLoad: (error: AdError) => void;
  /** What the ad itself tells the app. */
  onAppEvent: (event: { name: string; info: string }) => void;
  style?: StyleProp<ViewStyle>;
};

/** The SDK's own banner, which `AdBanner` wraps. */
export type BannerViewProps = {
  unitId: string;
  sizes: string[];
  onAdLoaded: (size: AdSize) => void;
  onSizeChange: (size: AdSize) => void;
  onAdFailedToLoad: (error: AdError) => void;
  onAppEvent: (event: { name: string; data?: string }) => void;
};

export type InterstitialEvent = 'adLoaded' | 'adOpened' | 'adClosed' | 'adFailedToLoad';

/** The one full-screen ad of the app; all listeners hear of all ads. */
export type Interstitial = {
  setAdUnitID(path: string): void;
  requestAd(): Promise<void>;
  showAd(): Promise<void>;
  addEventListener(type: InterstitialEvent, listener: (payload?: AdError) => void): Subscription;
};
