import type { AdvertisingInfo } from './deviceTypes';

export type { AdvertisingInfo } from './deviceTypes';

/** Until an SDK is bound there is no advertising id to use. */
export const getAdvertisingInfo = async (_options: { check: boolean }): Promise<AdvertisingInfo> => ({
  isAdTrackingLimited: true,
});
