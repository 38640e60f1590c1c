export { interstitialStandIn as interstitial } from './standIns/ads/interstitialStandIn';
export type { AdError, Interstitial, InterstitialEvent } from './types/ads';
