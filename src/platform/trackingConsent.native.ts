import { getAdvertisingIdAsync, requestTrackingPermissionsAsync } from 'expo-tracking-transparency';
import type { AdvertisingInfo } from './types/device';

export type { AdvertisingInfo } from './types/device';

/** Whoever switched the id off has one of zeros. */
const NO_ID = /^[0-]*$/;

/** iOS asks the user first, once; Android has its switch in the settings. */
export async function getAdvertisingInfo(_options: { check: boolean }): Promise<AdvertisingInfo> {
  const { granted } = await requestTrackingPermissionsAsync();
  return { isAdTrackingLimited: !granted || NO_ID.test((await getAdvertisingIdAsync()) ?? '') };
}
