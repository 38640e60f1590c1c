import type { AdvertisingInfo } from './deviceTypes';
import { os } from './os';
import { requestPermission } from './permissionsStandIn';

export type { AdvertisingInfo } from './deviceTypes';

/** iOS asks the user first, once; Android has its switch in the settings. */
export async function getAdvertisingInfo(_options: { check: boolean }): Promise<AdvertisingInfo> {
  return { isAdTrackingLimited: os === 'ios' && (await requestPermission('tracking')) !== 'granted' };
}
