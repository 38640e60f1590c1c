import { act, renderHook } from '@testing-library/react';
import { processingIsRunSelector } from '@/core/processing';
import { authState, userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { minute, second } from '@/core/times';
import { shouldDeferAnonymousSignIn } from '../session/anonymousGuard';
import { useAuth } from '../useAuth';
import { runMethod, signInWithApple, signInWithGoogle } from './methods';
import { useSignIn } from './useSignIn';

type Step = 'delete' | 'window' | 'signIn' | 'reauthenticate' | 'signOut' | 'anonymous' | 'merge';
type Fault = 'fails' | 'late' | 'answer lost';
type FakeUser = {
  uid: string;
  isAnonymous: boolean;
  providerData: [];
  getIdToken(): Promise<string>;
  delete(): unknown;
};

/** The services around a sign-in; each step may go wrong, `signIn 2` only the second time. */
const mockServices = {
  faults: {} as Record<string, Fault>,
  runs: {} as Record<string, number>,
  accounts: new Set<string>(),
  user: null as FakeUser | null,
  listeners: new Set<(user: FakeUser | null) => void>(),
  change(user: FakeUser | null) {
    mockServices.user = user;
    for (const listener of mockServices.listeners) listener(user);
    return { user };
  },
  async step<T>(name: Step, work: () => T): Promise<T> {
    const { faults, runs } = mockServices;
    runs[name] = (runs[name] ?? 0) + 1;
    const fault = faults[name] ?? faults[`${name} ${runs[name]}`];
    if (fault === 'late') await new Promise((resolve) => setTimeout(resolve, 9000));
    if (fault === 'fails') throw new Error(`${name} failed`);
    const result = work();
    if (fault === 'answer lost') throw new Error(`${name} was lost`);
    return result;
  },
};

function mockAccount(uid: string, isAnonymous: boolean): FakeUser {
  const { accounts, step, change } = mockServices;
  accounts.add(uid);
  return {
    uid,
    isAnonymous,
    providerData: [],
    getIdToken: async () => {
      if (!accounts.has(uid)) throw Object.assign(new Error('gone'), { code: 'auth/user-not-found' });
      return 'token';
    },
    delete: () => step('delete', () => accounts.delete(uid)).then(() => change(null)),
  };
}

jest.mock('@/platform/os', () => ({ ...jest.requireActual('@/platform/os') }));
jest.mock('@react-navigation/native', () => ({ useNavigation: () => ({ canGoBack: () => false }) }));
jest.mock('@/services/userData', () => ({ mergeAppAccount: () => mockServices.step('merge', () => null) }));
jest.mock('@/platform/googleSignIn', () => ({
  GoogleSignin: {
    configure: () => {},
    hasPlayServices: async () => true,
    signIn: () => mockServices.step('window', () => ({ type: 'success', data: { idToken: 'proof' } })),
  },
}));
jest.mock('@/platform/appleSignIn', () => ({
  appleAuth: {
    Operation: {},
    Scope: {},
    performRequest: () => mockServices.step('window', () => ({ identityToken: 'proof', nonce: '' })),
  },
}));
jest.mock('@/platform/auth', () => ({
  AppleAuthProvider: { credential: () => ({}) },
  GoogleAuthProvider: { credential: () => ({}) },
  auth: () => ({ currentUser: mockServices.user }),
  onAuthStateChanged(_auth: unknown, listener: (user: FakeUser | null) => void) {
    mockServices.listeners.add(listener);
    listener(mockServices.user);
    return () => mockServices.listeners.delete(listener);
  },
  signInAnonymously: () =>
    mockServices.step('anonymous', () =>
      mockServices.change(mockAccount(`guest${mockServices.runs.anonymous ?? 0}`, true)),
    ),
  signInWithCredential: () => mockServices.step('signIn', () => mockServices.change(mockAccount('fan', false))),
  reauthenticateWithCredential: () => mockServices.step('reauthenticate', () => ({})),
  signOut: () => mockServices.step('signOut', () => mockServices.change(null)),
}));

const platform = jest.requireMock<{ os: string }>('@/platform/os');

beforeEach(() => {
  jest.useFakeTimers();
  platform.os = 'android';
  Object.assign(mockServices, { faults: {}, runs: {} });
  mockServices.change(mockAccount('guest', true));
});
afterEach(() => jest.useRealTimers());

/** Presses the platform's button; gives how it stands `duration` later. */
async function signIn(duration: number) {
  store.set(userAuthSelect, null);
  const onEnd = jest.fn();
  const { result, unmount } = renderHook(() => {
    useAuth();
    return useSignIn(onEnd);
  });
  await act(() => jest.advanceTimersByTimeAsync(0));
  const method = platform.os === 'ios' ? signInWithApple : signInWithGoogle;
  void runMethod(method, result.current);
  await act(() => jest.advanceTimersByTimeAsync(duration));
  const { docId, isSingIn, isAnonymous } = store.get(authState);
  unmount();
  return {
    docId,
    isSingIn,
    isAnonymous,
    isBusy: store.get(processingIsRunSelector),
    isGuarded: shouldDeferAnonymousSignIn(),
    ends: onEnd.mock.calls.length,
  };
}

const over = { isBusy: false, isGuarded: false, ends: 1 };
const asFan = { ...over, docId: 'fan', isSingIn: true, isAnonymous: false };
const asGuest = (docId: string) => ({ ...over, docId, isSingIn: false, isAnonymous: true });

test.each<[os: string, faults: Record<string, Fault>, end: object]>([
  ['android', {}, asFan],
  ['android', { delete: 'fails' }, asGuest('guest')],
  ['android', { delete: 'answer lost' }, asGuest('guest1')],
  ['android', { window: 'fails' }, asGuest('guest1')],
  ['android', { 'signIn 1': 'fails' }, asGuest('guest1')],
  ['android', { reauthenticate: 'fails' }, asFan],
  ['android', { signOut: 'fails' }, asFan],
  ['android', { 'signIn 2': 'fails' }, asGuest('guest1')],
  ['android', { merge: 'fails' }, asFan],
  // Without a connection the new anonymous account comes later.
  ['android', { 'signIn 1': 'fails', 'anonymous 1': 'fails' }, asGuest('guest2')],
  ['android', { 'signIn 1': 'fails', 'anonymous 1': 'late' }, asGuest('guest1')],
  ['ios', {}, asFan],
  ['ios', { window: 'fails' }, asGuest('guest1')],
  ['ios', { signIn: 'fails' }, asGuest('guest1')],
  ...(['delete', 'window', 'signIn', 'reauthenticate', 'signOut', 'merge'] as const).map(
    (step): [string, Record<string, Fault>, object] => ['android', { [step]: 'late' }, asFan],
  ),
])('%s, %j', async (os, faults, end) => {
  platform.os = os;
  mockServices.faults = faults;
  expect(await signIn(minute)).toEqual(end);
});

test('a late anonymous account never takes the place of the person', async () => {
  mockServices.change(null);
  mockServices.faults = { 'anonymous 1': 'late' };
  expect(await signIn(minute)).toEqual(asFan);
  expect(mockServices.user?.uid).toBe('fan');
});

test('while it runs, the screen is covered and no anonymous account is made', async () => {
  mockServices.faults = { window: 'late' };
  expect(await signIn(5 * second)).toMatchObject({ docId: null, isBusy: true, isGuarded: true, ends: 0 });
  await jest.advanceTimersByTimeAsync(minute);
  expect(mockServices.runs.anonymous).toBeUndefined();
});

test('who is signed in already is left alone', async () => {
  const { result } = renderHook(() => useSignIn());
  store.set(userAuthSelect, mockAccount('fan', false) as never);
  const method = jest.fn();
  await runMethod(method, result.current);
  expect([method.mock.calls, store.get(processingIsRunSelector)]).toEqual([[], false]);
});
