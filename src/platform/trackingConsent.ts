import { os } from './os';
import { requestPermission } from './standIns/permissionsStandIn';
import type { AdvertisingInfo } from './types/device';

export type { AdvertisingInfo } from './types/device';

/** iOS asks the user first, once; Android has its switch in the settings. */
export async function getAdvertisingInfo(_options: { check: boolean }): Promise<AdvertisingInfo> {
  return { isAdTrackingLimited: os === 'ios' && (await requestPermission('tracking')) !== 'granted' };
}
