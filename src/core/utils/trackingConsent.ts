import { getAdvertisingInfo } from '@/platform/trackingConsent';
import { analytics } from '../analytics';

/** Whether ads may use the advertising id; asks the user where the platform wants it. */
export async function IDFA(): Promise<boolean> {
  try {
    const { isAdTrackingLimited } = await getAdvertisingInfo({ check: true });
    analytics.log(isAdTrackingLimited ? 'idfa_blocked' : 'idfa_allowed');
    return !isAdTrackingLimited;
  } catch {
    return false;
  }
}
