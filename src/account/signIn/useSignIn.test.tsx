/*
 * Runs whole sign-ins against a fake auth service and checks how the person, the cover and the
 * guard against anonymous accounts stand afterwards. Each test sets `mockService.faults` to make
 * named steps fail, lose their answer or come late. The `signIn` helper then presses the button,
 * moves the fake clock on and reads the store. The modules around the flow are mocked so that
 * their calls pass through the same service, and `beforeEach` starts each test with an anonymous
 * `guest`.
 */
import { act, renderHook } from '@testing-library/react';
import { processingIsRunSelector } from '@/core/processing';
import { authState, userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { minute, second } from '@/core/times';
import { shouldDeferAnonymousSignIn } from '../session/anonymousGuard';
import { Alert } from '@/platform/alert';
import { UserDataApiError } from '@/services/userData/client';
import { authService as mockService, type Fault } from '@/testing/authService';
import { useAuth } from '../useAuth';
import { runMethod, signInWithApple, signInWithGoogle } from './methods';
import { useMagicLink } from './useMagicLink';
import { useSignIn } from './useSignIn';

/**
 * What `requestMagicLink` throws; the test that sends a link sets it before the call.
 */
let mockFailure: Error;
const success = { type: 'success', data: { idToken: 'proof' } };
/**
 * Read when the Google window answers, so a test can change it after the mocks are set up.
 */
let mockAnswer: object = success;

// A plain copy of the module, so that `os` can be assigned for each case.
jest.mock('@/platform/os', () => ({ ...jest.requireActual('@/platform/os') }));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useRoute: () => ({ key: 'screen' }),
  useNavigation: () => ({ canGoBack: () => false, isFocused: () => false }),
}));
jest.mock('@/platform/auth', () => jest.requireActual('@/testing/authService').fakeAuth);
jest.mock('@/services/userData', () => ({
  mergeAppAccount: () => mockService.step('merge', () => null),
  consumeMagicLink: async () => ({ custom_token: 'fan' }),
  requestMagicLink: async () => {
    throw mockFailure;
  },
  UserDataApiError: jest.requireActual('@/services/userData/client').UserDataApiError,
}));
// Runs the sign-in straight away, which leaves the handling of the phone out of these tests.
jest.mock('../leavePhone', () => ({ takePhone: (_me: unknown, signIn: () => unknown) => signIn() }));
jest.mock('@/platform/googleSignIn', () => ({
  GoogleSignin: {
    // Has to exist, because `methods.ts` calls it while it is being imported.
    configure: () => {},
    hasPlayServices: async () => true,
    // Named `window` as in the Apple mock, so one fault name covers both platforms.
    signIn: () => mockService.step('window', () => mockAnswer),
  },
}));
jest.mock('@/platform/appleSignIn', () => ({
  appleAuth: {
    Operation: {},
    Scope: {},
    performRequest: () => mockService.step('window', () => ({ identityToken: 'proof', nonce: '' })),
  },
}));

const platform = jest.requireMock<{ os: string }>('@/platform/os');

beforeEach(() => {
  jest.useFakeTimers();
  platform.os = 'android';
  mockService.reset();
  mockService.change(mockService.createAccount('guest', true));
});
afterEach(() => jest.useRealTimers());

/** Presses the platform's button; gives how it stands `duration` later. */
async function signIn(duration: number) {
  // Cleared first, so that what is read at the end was put there during this run and not by an
  // earlier test.
  store.set(userAuthSelect, null);
  const onEnd = jest.fn();
  const { result, unmount } = renderHook(() => {
    useAuth();
    return useSignIn(onEnd);
  });
  // Lets `useAuth` take up the service's present user before the button is pressed.
  await act(() => jest.advanceTimersByTimeAsync(0));
  const method = platform.os === 'ios' ? signInWithApple : signInWithGoogle;
  // Not awaited: a late step ends only when the clock moves, which the next line does.
  void runMethod(method, result.current);
  await act(() => jest.advanceTimersByTimeAsync(duration));
  // Read before the unmount, while the hooks still follow the service.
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

/**
 * However a sign-in goes, the cover and the guard must be gone and `onEnd` must have run exactly
 * once.
 */
const over = { isBusy: false, isGuarded: false, ends: 1 };
const asFan = { ...over, docId: 'fan', isSingIn: true, isAnonymous: false };
const asGuest = (docId: string) => ({ ...over, docId, isSingIn: false, isAnonymous: true });

// A number after a step picks one of its runs. Android signs in twice: with `signIn 2` failing,
// the first sign-in has succeeded, yet the person ends as the new `guest1`. A failing
// `reauthenticate` or `signOut` still ends as `fan`, since `onFinish` swallows that error and goes
// by who is signed in. When `delete` fails the old `guest` stays; when only its answer is lost,
// the account is gone and `guest1` follows.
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
  mockService.faults = faults;
  expect(await signIn(minute)).toEqual(end);
});

// Both cases end with the same new guest and differ only in the message: a failure is told, a
// cancelled window is not.
test.each<[string, object, Record<string, Fault>, string[]]>([
  ['failed', success, { 'signIn 1': 'fails' }, ['Could not sign you in. Check your connection and try again.']],
  ['was cancelled', { type: 'cancelled', data: null }, {}, []],
])('a sign-in that %s is told so, or not at all', async (_name, answer, faults, messages) => {
  const said: unknown[] = [];
  jest.spyOn(Alert, 'alert').mockImplementation((_title, message) => void said.push(message));
  mockAnswer = answer;
  mockService.faults = faults;
  expect(await signIn(minute)).toEqual(asGuest('guest1'));
  expect(said).toEqual(messages);
  // `beforeEach` doesn't touch this answer, so it is put back for the tests that follow.
  mockAnswer = success;
});

// The words of a readable service error are shown as they are; any other error gets the general
// text.
test.each([
  ['the service’s words', new UserDataApiError(429, 'LIMIT', 'Too many links today.'), 'Too many links today.'],
  ['general', new TypeError('Failed to fetch'), 'Check your connection and try again in a moment.'],
])('a link that can’t be sent says why: %s', async (_name, failure, message) => {
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
  mockFailure = failure;
  const { result } = renderHook(() => useMagicLink());
  // False tells the caller that no link is on its way.
  expect(await act(() => result.current.sendLink('fan@mail.example'))).toBe(false);
  expect(alert).toHaveBeenLastCalledWith('Could not send', message);
});

// Starts with no account at all, so an anonymous sign-in is already under way when the person
// presses the button. Its late answer must change neither the store nor the service's user.
test('a late anonymous account never takes the place of the person', async () => {
  mockService.change(null);
  mockService.faults = { 'anonymous 1': 'late' };
  expect(await signIn(minute)).toEqual(asFan);
  expect(mockService.user?.uid).toBe('fan');
});

test('nor of one who comes by a link while the device still tries to get an account', async () => {
  mockService.change(null);
  mockService.faults = { 'anonymous 1': 'fails', 'anonymous 2': 'late', link: 'late' };
  const { result } = renderHook(() => {
    useAuth();
    return useMagicLink();
  });
  // Gives the first anonymous try time to fail and the next one time to start before the link is
  // used.
  await act(() => jest.advanceTimersByTimeAsync(10 * second));
  // Has exactly 16 characters, the fewest that `isMagicLinkToken` accepts.
  act(() => void result.current.completeSignIn('0123456789abcdef'));
  await act(() => jest.advanceTimersByTimeAsync(minute));
  expect(store.get(authState)).toMatchObject({ docId: 'fan', isSingIn: true });
  expect([mockService.user?.uid, shouldDeferAnonymousSignIn()]).toEqual(['fan', false]);
});

test('while it runs, the screen is covered and no anonymous account is made', async () => {
  mockService.faults = { window: 'late' };
  // Five seconds in, the provider's window is still open: the guest is already removed, and nobody
  // has taken its place.
  expect(await signIn(5 * second)).toMatchObject({ docId: null, isBusy: true, isGuarded: true, ends: 0 });
  await jest.advanceTimersByTimeAsync(minute);
  // The flow goes on after the hook is unmounted, so the count is checked again once the window
  // has answered.
  expect(mockService.runs.anonymous).toBeUndefined();
});

test('who is signed in already is left alone', async () => {
  const { result } = renderHook(() => useSignIn());
  // Set after the hook was rendered: `onSingIn` reads the store at the press, gives true, and so
  // neither the method nor the cover starts.
  store.set(userAuthSelect, mockService.createAccount('fan') as never);
  const method = jest.fn();
  await runMethod(method, result.current);
  expect([method.mock.calls, store.get(processingIsRunSelector)]).toEqual([[], false]);
});
