/*
 * Drives the useAuth hook with a fake authentication service, whose `change` tells the listeners
 * about a new user as the platform would. The tests compare the account in the store with the
 * number of anonymous sign-ins, across missing, stored, closed and slow accounts. Where waiting
 * matters, fake timers step up to startPatience or by a minute.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { authState, refusedProofsState, userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { minute, startPatience } from '@/core/times';
import { beginIdentifiedSignIn, endIdentifiedSignIn } from './session/anonymousGuard';
import { useAuth } from './useAuth';

type FakeUser = { uid: string; isAnonymous: boolean; providerData: object[]; getIdToken: jest.Mock };

/** The authentication service, as far as the hook knows it. */
const mockService = {
  user: null as FakeUser | null,
  listeners: new Set<(user: FakeUser | null) => void>(),
  signIns: 0,
  isOffline: false,
  /** What a slow service's answers wait for. */
  answer: undefined as Promise<void> | undefined,
  change(user: FakeUser | null) {
    // The user is set before the listeners run, so one that reads currentUser finds the user it
    // was told about.
    mockService.user = user;
    for (const listener of mockService.listeners) listener(user);
  },
};

jest.mock('@/platform/auth', () => ({
  auth: () => ({ currentUser: mockService.user }),
  onAuthStateChanged: (_auth: unknown, listener: (user: FakeUser | null) => void) => {
    mockService.listeners.add(listener);
    // The listener hears of the current user on subscribing, so rendering the hook is enough to
    // start settling.
    listener(mockService.user);
    return () => mockService.listeners.delete(listener);
  },
  signInAnonymously: async () => {
    // Counted before the wait and the failure, so an attempt that fails counts too: offline with
    // no stored user ends with one sign-in and a null docId. The count also names the account,
    // hence 'anonymous1'.
    mockService.signIns += 1;
    await mockService.answer;
    if (mockService.isOffline) throw new Error('auth/network-request-failed');
    const user = mockAccount(`anonymous${mockService.signIns}`, { isAnonymous: true });
    mockService.change(user);
    return { user };
  },
  signOut: async () => mockService.change(null),
}));

function mockAccount(
  uid: string,
  { isAnonymous = false, tokenError }: { isAnonymous?: boolean; tokenError?: object } = {},
) {
  const getIdToken = jest.fn(async () => {
    // The code is put on the Error itself, so that a rejection can be told apart by its code.
    if (tokenError) throw Object.assign(new Error('token'), tokenError);
    return 'token';
  });
  return { uid, isAnonymous, providerData: [], getIdToken };
}

async function start() {
  store.set(userAuthSelect, null);
  const hook = renderHook(() => useAuth());
  const settled = () => waitFor(() => expect(hook.result.current.isSyncAuth).toBe(true));
  return { ...hook, settled, docId: () => store.get(authState).docId };
}

// The listeners aren't cleared here; the unmount at the end of a test takes its own out.
beforeEach(() => Object.assign(mockService, { user: null, signIns: 0, isOffline: false, answer: undefined }));

// The error code decides: with a network failure the stored user stays, while
// 'auth/user-not-found' makes way for one anonymous account.
test.each([
  ['no stored user: one anonymous account', null, false, 'anonymous1', 1],
  ['a stored user', mockAccount('fan'), false, 'fan', 0],
  [
    'a stored user, offline',
    mockAccount('fan', { tokenError: { code: 'auth/network-request-failed' } }),
    true,
    'fan',
    0,
  ],
  ['no stored user, offline', null, true, null, 1],
  ['a deleted account', mockAccount('gone', { tokenError: { code: 'auth/user-not-found' } }), false, 'anonymous1', 1],
])('%s', async (_name, user, isOffline, docId, signIns) => {
  Object.assign(mockService, { user, isOffline });
  const hook = await start();
  await hook.settled();
  expect([hook.docId(), mockService.signIns]).toEqual([docId, signIns]);
  hook.unmount();
});

test.each([
  ['the stored user', mockAccount('fan'), 'fan', 'fan'],
  ['no user', null, null, 'anonymous1'],
])('a start by a slow service goes on with %s', async (_name, user, early, late) => {
  jest.useFakeTimers();
  let answer = () => {};
  mockService.answer = new Promise<void>((resolve) => (answer = resolve));
  // The stored user's token waits for the same promise as the anonymous sign-in, so one call of
  // `answer` frees either row. The spread makes a copy, which leaves the account in the table
  // unchanged.
  mockService.user = user && { ...user, getIdToken: jest.fn(async () => mockService.answer) };
  const hook = await start();
  // One millisecond before the limit the hook is still unsettled; the next one fires its timer.
  // That puts the stored 'fan' in the store at once, while without a stored user docId stays null
  // until the answer brings 'anonymous1'.
  await act(() => jest.advanceTimersByTimeAsync(startPatience - 1));
  expect(hook.result.current.isSyncAuth).toBe(false);
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect([hook.result.current.isSyncAuth, hook.docId()]).toEqual([true, early]);
  await act(async () => answer());
  expect(hook.docId()).toBe(late);
  hook.unmount();
  jest.useRealTimers();
});

test('while an identified sign-in runs, no anonymous account is made', async () => {
  beginIdentifiedSignIn();
  const hook = await start();
  await hook.settled();
  expect([hook.docId(), mockService.signIns]).toEqual([null, 0]);
  await act(async () => mockService.change(mockAccount('fan')));
  // The mark set by beginIdentifiedSignIn isn't tied to the hook, so it has to be ended here, or
  // it would carry over into the tests that follow.
  endIdentifiedSignIn();
  expect(hook.docId()).toBe('fan');
  hook.unmount();
});

test('a late token answer never brings back a user who signed out', async () => {
  let answer = (_token: string) => {};
  const fan = {
    ...mockAccount('fan'),
    getIdToken: jest.fn(() => new Promise<string>((resolve) => (answer = resolve))),
  };
  mockService.user = fan as unknown as FakeUser;
  const hook = await start();
  // The sign-out comes while fan's token is still pending, so settling null overtakes settling
  // fan. The token that arrives afterwards must leave 'anonymous1' in place.
  await act(async () => mockService.change(null));
  await hook.settled();
  await act(async () => answer('late'));
  expect(hook.docId()).toBe('anonymous1');
  hook.unmount();
});

// The rows differ in what prompts the second look at the account. In the first, the token fails
// for lack of a connection at the start, and the passing of time is enough; in the second, the
// start succeeds and a raised refusedProofsState makes the hook settle again.
test.each([
  ['while the app had no connection', 'auth/network-request-failed', () => {}],
  ['while it was used', undefined, () => store.set(refusedProofsState, (count) => count + 1)],
])('an account that was closed elsewhere %s is signed out here', async (_name, code, refuse) => {
  jest.useFakeTimers();
  const fan = mockAccount('fan');
  const fail = (reason: string) =>
    fan.getIdToken.mockRejectedValue(Object.assign(new Error('token'), { code: reason }));
  if (code) fail(code);
  mockService.user = fan;
  const hook = await start();
  await act(() => jest.advanceTimersByTimeAsync(startPatience));
  // In both rows the user is still signed in here, so a network failure alone doesn't sign anyone
  // out.
  expect(hook.docId()).toBe('fan');
  // From now on each token request is refused as disabled, which replaces the network failure of
  // the first row.
  fail('auth/user-disabled');
  await act(async () => refuse());
  await act(() => jest.advanceTimersByTimeAsync(minute));
  expect(hook.docId()).toBe('anonymous1');
  hook.unmount();
  jest.useRealTimers();
});
