import { createListeners } from './inner/listeners';
import { createKeyValueStore } from './keyValue';
import type { Attribution, ConversionData, DeepLinkResult } from './types/attribution';

export type * from './types/attribution';

const conversions = createListeners<{ data?: ConversionData | null }>();
const deepLinks = createListeners<DeepLinkResult>();
const store = createKeyValueStore('attribution');

/** Knows only whether this is the app's first start. */
export const attribution: Attribution = {
  onInstallConversionData: (listener) => conversions.add(listener).remove,
  onDeepLink: (listener) => deepLinks.add(listener).remove,
  async initSdk(options) {
    const isFirst = !store.contains('launched');
    store.set('launched', true);
    if (options.onInstallConversionDataListener) {
      setTimeout(() => conversions.emit({ data: { is_first_launch: String(isFirst), af_status: 'Organic' } }));
    }
    return 'Success';
  },
};
