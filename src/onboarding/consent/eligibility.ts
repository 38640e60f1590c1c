import { minute } from '@/core/times';
import type { AnyipUserPreference } from './preference';

const ANYIP_CONSENT_ACTIVE_MS_REQUIRED = 3 * minute;

const EXCLUDED_ROUTES = [
  'Empty',
  'OnboardingNavigator',
  'VersionUpgrade',
  'Languages',
  'GetStarted',
  'Notifications',
  'Location',
];

export const isAnyipConsentRouteAllowed = (routeName?: string): boolean =>
  Boolean(routeName) && !EXCLUDED_ROUTES.includes(routeName!);

/** Who declined is left in peace for a launch. */
export const nextPromptLaunchAfterDecline = (countEntry: number): number => countEntry + 2;

export type ConsentSituation = {
  onboardingCompleted: boolean;
  preference: AnyipUserPreference;
  /** Time in the foreground since the last answer. */
  activeMs: number;
  countEntry: number;
  /** From which launch on somebody who declined may be asked again; never without it. */
  nextPromptLaunch?: number;
};

export function isAnyipConsentPromptEligible({
  onboardingCompleted,
  preference,
  activeMs,
  countEntry,
  nextPromptLaunch,
}: ConsentSituation): boolean {
  if (!onboardingCompleted || activeMs < ANYIP_CONSENT_ACTIVE_MS_REQUIRED) return false;
  if (preference === 'disabled') return nextPromptLaunch !== undefined && countEntry >= nextPromptLaunch;
  return preference === 'default';
}
