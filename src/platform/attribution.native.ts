import appsFlyer from 'react-native-appsflyer';
import type { Attribution, ConversionData } from './types/attribution';

export type * from './types/attribution';

/** Android tells a first launch by a text, iOS by a boolean. */
function asText(data: ConversionData): ConversionData {
  const { is_first_launch: isFirst } = data;
  return typeof isFirst === 'boolean' ? { ...data, is_first_launch: String(isFirst) } : data;
}

export const attribution: Attribution = {
  onInstallConversionData: (listener) =>
    appsFlyer.onInstallConversionData(({ data }) => listener({ data: data && asText(data) })),
  onDeepLink: appsFlyer.onDeepLink,
  initSdk: appsFlyer.initSdk,
};
