import { act, renderHook } from '@testing-library/react';
import { RESET } from 'jotai/utils';
import { isStageModeState } from '@/core/admin/switches';
import { themeColorState } from '@/core/shared/appAtoms';
import { userAuthSelect } from '@/core/shared/authState';
import { accountLanguageState, languageAtom } from '@/core/shared/language';
import { store } from '@/core/store';
import { topicSelector } from '@/notifications/state';
import { auth } from '@/platform/auth';
import { crashlytics } from '@/platform/crashlytics';
import * as messaging from '@/platform/messaging';
import { setSession, type Session } from '@/platform/localServices/session';
import { deviceRemoval } from '@/services/userData';
import { standInContentService } from '@/testing/contentService';
import { useEnsureAppAccount } from './useEnsureAppAccount';
import { useEnsureDeviceSync } from './useEnsureDeviceSync';

let service: ReturnType<typeof standInContentService>;
/**
 * What the service knows of this device. It is read at each request, so a test can change it
 * between two sign-ins.
 */
let device: object;

/** By the end of their address. */
const lists: Record<string, object> = {
  preferences: { preferences: [{ type: 'live_results', enabled: false }] },
  events: { event_ids: [] },
  boxers: { boxer_ids: [] },
};

/**
 * The session is set first, because `auth().currentUser` is then read for the store. `act` lets
 * the hooks' effects run before the test goes on.
 */
const signIn = (uid: string, isAnonymous = false) =>
  act(async () => {
    const account = { uid, isAnonymous, providerData: [], metadata: {} };
    setSession({ account, idToken: 'token', refreshToken: '', expiresAt: Infinity } as unknown as Session);
    store.set(userAuthSelect, auth().currentUser);
  });

beforeEach(() => {
  service = standInContentService();
  // The last part of the path picks the list, so a path ending in `/events` gets `event_ids`; a
  // path without a list, such as the sync, gets the device's fields alone.
  service.answer = (path) => ({ body: { data: { ...device, ...lists[path.split('/').at(-1)!] } } });
  device = { theme: 'pink', language: 'de' };
  // Back to unchosen, since only a theme or language that the person hasn't chosen is taken from
  // the service.
  store.set(themeColorState, RESET);
  for (const language of [languageAtom, accountLanguageState]) store.set(language, RESET);
  store.set(userAuthSelect, null);
  renderHook(() => {
    useEnsureAppAccount();
    useEnsureDeviceSync();
  });
});

const SYNC = '/v2/me/sync';
/**
 * In the order the requests are expected: the device itself comes before the lists that belong to
 * it.
 */
const DEVICE = ['/v2/me/devices', '…/preferences', '…/follows/events', '…/follows/boxers'];
/**
 * Shortens everything up to the device's id to `…`, as the id is of no interest here.
 * `/v2/me/devices` has no id after it and stays whole.
 */
const asked = () => service.asked().map((path) => path.replace(/^.*devices\/[^/]+/, '…'));

const choices = () => [store.get(themeColorState), store.get(languageAtom)];

test('the account is made known once, then the device, which takes over what it has not chosen', async () => {
  await signIn('guest', true);
  // An anonymous account isn't made known at all.
  expect(service.asked()).toEqual([]);
  await signIn('fan');
  expect(asked()).toEqual([SYNC, ...DEVICE]);
  expect(choices()).toEqual(['pink', 'de']);

  device = { theme: 'gold', language: 'fr' };
  await signIn('other');
  // What was taken over from the first account doesn't count as chosen, so the next account's
  // values replace it.
  expect(choices()).toEqual(['gold', 'fr']);
  await signIn('guest', true);
  await signIn('other');
  // Two accounts with one sync and four device requests each make 10 paths, which are cut off. The
  // return of `other` adds the device requests, but no second sync.
  expect(asked().slice(2 * (1 + DEVICE.length))).toEqual(DEVICE);
});

test('an account that is back before the service heard that it left keeps the device', async () => {
  const { answer } = service;
  // Refuses only the removal of the device with the id `phone`, so that it stays kept.
  service.answer = (path) => (path.endsWith('/phone') ? { status: 503, body: '' } : answer(path));
  const mode = { stage: false, vultr: false, local: false };
  void deviceRemoval.keep({ uid: 'fan', id: 'phone', mode, proof: 'token' });
  await signIn('other');
  // Another account's sign-in leaves the removal waiting.
  expect(deviceRemoval.kept()).toHaveLength(1);
  await signIn('fan');
  // The service still refuses, so the removal has been dropped rather than sent: the device
  // belongs to `fan` again.
  expect(deviceRemoval.kept()).toEqual([]);
});

test('a theme chosen while the device is made known stays', async () => {
  const { answer } = service;
  service.answer = (path) => {
    // Chooses a theme between the request and its answer. The `pink` in that answer must then
    // lose, while the language, still unchosen, becomes `de`.
    if (path.endsWith('/devices')) store.set(themeColorState, 'green');
    return answer(path);
  };
  await signIn('fan');
  expect(choices()).toEqual(['green', 'de']);
});

test('a theme or language that the app does not know is left alone', async () => {
  device = { theme: 'auto', language: 'xx' };
  const before = choices();
  await signIn('fan');
  expect(choices()).toEqual(before);
});

test('what a failing service misses is told once it answers', async () => {
  const { answer } = service;
  service.answer = () => ({ status: 500, body: 'Oops' });
  // Faked before the sign-in, so that the wait for the next try runs on the test's clock.
  jest.useFakeTimers();
  await signIn('fan');
  expect(crashlytics.entries().some(({ text }) => text === 'app account sync failed: 500')).toBe(true);
  service.answer = answer;
  // Marks where the failed requests end; only what follows counts as told again.
  const failed = asked().length;
  await act(() => jest.advanceTimersByTimeAsync(2000));
  jest.useRealTimers();
  expect(asked().slice(failed)).toEqual([SYNC, ...DEVICE]);
  expect(choices()).toEqual(['pink', 'de']);
});

test('a reminder of the account that the push service misses at first is there soon after', async () => {
  const { answer } = service;
  service.answer = (path) => (path.endsWith('/events') ? { body: { data: { event_ids: [17] } } } : answer(path));
  const subscribe = jest.spyOn(messaging, 'subscribeToTopic').mockRejectedValue(new Error('no answer'));
  jest.useFakeTimers();
  await signIn('fan');
  // The account follows event 17, but the push service has refused, so the reminder must not show
  // as set yet.
  expect(store.get(topicSelector('subscribe_17'))).toBe(false);
  subscribe.mockRestore();
  await act(() => jest.advanceTimersByTimeAsync(2000));
  jest.useRealTimers();
  expect(store.get(topicSelector('subscribe_17'))).toBe(true);
});

// Switching to the stage and back makes two syncs for the same account: returning to the first
// back-end is told again as well. The device requests in between are filtered out.
test('another back-end is told, too', async () => {
  await signIn('fan');
  const told = asked().length;
  await act(async () => store.set(isStageModeState, true));
  await act(async () => store.set(isStageModeState, false));
  expect(
    asked()
      .slice(told)
      .filter((path) => path === SYNC),
  ).toHaveLength(2);
});
