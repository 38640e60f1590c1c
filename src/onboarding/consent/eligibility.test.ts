/*
 * Checks when the consent question may be asked and how stored choices turn into a preference.
 * Each row of the first table changes a situation that is just eligible; the second table covers
 * reading the preference and whether the SDK may run.
 */
import { persistedStore, setValue } from '@/core/persisted';
import { isAnyipConsentPromptEligible, nextPromptLaunchAfterDecline, type ConsentSituation } from './eligibility';
import { computeShouldRunPartnerSdk, readAnyipUserPreference, type AnyipUserPreference } from './preference';

/**
 * Exactly three minutes, the least that passes, so a row one millisecond shorter must fail.
 */
const ready: ConsentSituation = {
  onboardingCompleted: true,
  preference: 'default',
  activeMs: 180_000,
  countEntry: 9,
};
/**
 * Declined at launch 7, which allows the next question from launch 9: the rows with 8 and 9 lie on
 * either side of that limit.
 */
const declined = { preference: 'disabled' as const, nextPromptLaunch: nextPromptLaunchAfterDecline(7) };

test.each<[string, Partial<ConsentSituation>, boolean]>([
  ['three minutes in the app', {}, true],
  ['a moment less', { activeMs: 179_999 }, false],
  ['the first launch isn’t over', { onboardingCompleted: false }, false],
  ['enrolled', { preference: 'enabled' }, false],
  ['declined before launches were noted', { preference: 'disabled' }, false],
  ['declined at the last launch', { ...declined, countEntry: 8 }, false],
  ['declined two launches ago', { ...declined, countEntry: 9 }, true],
])('asks: %s', (_name, situation, isEligible) => {
  expect(isAnyipConsentPromptEligible({ ...ready, ...situation })).toBe(isEligible);
});

// A valid stored word wins over the earlier boolean; an unknown one such as 'maybe' falls back to
// it.
test.each<[string | undefined, boolean | undefined, AnyipUserPreference]>([
  [undefined, undefined, 'default'],
  [undefined, true, 'enabled'],
  [undefined, false, 'disabled'],
  ['maybe', true, 'enabled'],
  ['disabled', true, 'disabled'],
])('the stored choices %j and %j make %j', (stored, earlier, preference) => {
  // Rows leave values behind in the store, which would otherwise leak into the next one.
  persistedStore.clearAll();
  if (stored) setValue('anyip_user_preference', stored);
  if (earlier !== undefined) setValue('is_sdk_activated', earlier);
  expect(readAnyipUserPreference()).toBe(preference);
  expect(computeShouldRunPartnerSdk(preference, 'ios')).toBe(preference === 'enabled');
  // On Android even an enabled preference must not run it.
  expect(computeShouldRunPartnerSdk(preference, 'android')).toBe(false);
});
