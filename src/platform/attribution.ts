import { createKeyValueStore } from './keyValue';
import { createListeners } from './inner/listeners';

export type ConversionData = { is_first_launch?: unknown } & Record<string, unknown>;
export type DeepLinkResult = { status: string; deepLinkStatus: string; data?: Record<string, unknown> | null };

export type AttributionOptions = {
  devKey: string;
  appId: string;
  isDebug: boolean;
  onInstallConversionDataListener: boolean;
  onDeepLinkListener: boolean;
  /** Seconds to wait for the answer about tracking (iOS). */
  timeToWaitForATTUserAuthorization: number;
};

const conversions = createListeners<{ data?: ConversionData | null }>();
const deepLinks = createListeners<DeepLinkResult>();
const store = createKeyValueStore('attribution');

/** Tells where an install came from. The stand-in knows only whether this is its first start. */
export const attribution = {
  onInstallConversionData: (listener: (result: { data?: ConversionData | null }) => void): (() => void) =>
    conversions.add(listener).remove,
  onDeepLink: (listener: (result: DeepLinkResult) => void): (() => void) => deepLinks.add(listener).remove,
  async initSdk(options: AttributionOptions): Promise<string> {
    const isFirst = !store.contains('launched');
    store.set('launched', true);
    if (options.onInstallConversionDataListener) {
      setTimeout(() => conversions.emit({ data: { is_first_launch: String(isFirst), af_status: 'Organic' } }));
    }
    return 'Success';
  },
};
