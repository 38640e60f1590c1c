import type { AdvertisingInfo } from './types/device';

export type { AdvertisingInfo } from './types/device';

/** Until an SDK is bound there is no advertising id to use. */
export const getAdvertisingInfo = async (_options: { check: boolean }): Promise<AdvertisingInfo> => ({
  isAdTrackingLimited: true,
});
