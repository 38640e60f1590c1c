import { getAdvertisingInfo } from '@/platform/trackingConsent';
import { analytics } from '../analytics';
import { untilClosed } from '../shared/untilClosed';

/** Settles once the launch has led into the app, past its cards and the call to update. */
export const untilLaunched = (): Promise<void> => untilClosed('Empty', 'VersionUpgrade', 'OnboardingNavigator');

/**
 * Whether ads may use the advertising id; asks the user where the platform wants it, but over the launch's own screens
 * only when they ask for that themselves.
 */
export async function IDFA({ duringLaunch = false } = {}): Promise<boolean> {
  try {
    if (!duringLaunch) await untilLaunched();
    const { isAdTrackingLimited } = await getAdvertisingInfo({ check: true });
    analytics.log(isAdTrackingLimited ? 'idfa_blocked' : 'idfa_allowed');
    return !isAdTrackingLimited;
  } catch {
    return false;
  }
}
