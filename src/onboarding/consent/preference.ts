import { getBoolean, getString } from '@/core/persisted';
import { os, type OS } from '@/platform/os';

/** Whether the person shares bandwidth with the partner; "default" before they were asked. */
export type AnyipUserPreference = 'default' | 'enabled' | 'disabled';

export const ANYIP_USER_PREFERENCE_KEY = 'anyip_user_preference';
/** What earlier versions stored. */
const LEGACY_SDK_ACTIVATED_KEY = 'is_sdk_activated';

const isAnyipUserPreference = (value: unknown): value is AnyipUserPreference =>
  value === 'default' || value === 'enabled' || value === 'disabled';

export function readAnyipUserPreference(): AnyipUserPreference {
  const stored = getString(ANYIP_USER_PREFERENCE_KEY);
  if (isAnyipUserPreference(stored)) return stored;
  const wasActivated = getBoolean(LEGACY_SDK_ACTIVATED_KEY);
  if (wasActivated === undefined) return 'default';
  return wasActivated ? 'enabled' : 'disabled';
}

/** The partner's SDK may run for those who enrolled, and on iOS only. */
export const computeShouldRunPartnerSdk = (preference: AnyipUserPreference, platform: OS = os): boolean =>
  platform === 'ios' && preference === 'enabled';
