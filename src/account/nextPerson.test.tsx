/*
 * Checks that an action which one person started, and whose answers come late, does nothing to a
 * friend who signs in by a link in the meantime. Each case presses something as a fan or a
 * visitor, waits for its pause, lets the friend in without delay, and then gives the late answers
 * time to arrive. The friend must stay signed in, keep the account, and be told nothing that is
 * not about the link. A last test looks at the time between signing out and the new anonymous
 * account.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { processingIsRunSelector } from '@/core/processing';
import { authState } from '@/core/shared/authState';
import { store } from '@/core/store';
import { minute, second } from '@/core/times';
import { Alert, type AlertButton } from '@/platform/alert';
import { authService as mockService, type Fault } from '@/testing/authService';
import { RemoveAccount } from './RemoveAccount';
import { shouldDeferAnonymousSignIn } from './session/anonymousGuard';
import { AppleRelayEmail } from './signIn/AppleRelayEmail';
import { runMethod, signInWithApple, signInWithGoogle } from './signIn/methods';
import { useMagicLink } from './signIn/useMagicLink';
import { useSignIn } from './signIn/useSignIn';
import { useAuth } from './useAuth';
import { useSignOut } from './useSignOut';

jest.mock('@/platform/os', () => ({ ...jest.requireActual('@/platform/os'), os: 'android' }));
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useRoute: () => ({ key: 'screen' }),
  useNavigation: () => ({ canGoBack: () => false, isFocused: () => false, getState: () => ({ routes: [] }) }),
}));
jest.mock('@/platform/auth', () => jest.requireActual('@/testing/authService').fakeAuth);
jest.mock('@/services/userData', () => ({
  // A link's token begins with whose it is.
  consumeMagicLink: (_mode: unknown, token: string) =>
    mockService.step('consume', () => ({ custom_token: token.split(' ')[0] })),
  deviceRemoval: { keep: () => mockService.step('detach', () => null) },
  dropOutgoingOf: () => {},
  // A visitor is not identified, so takePhone signs in straight away for them, without last work
  // or detaching.
  getIdentifiedUser: () => (mockService.user?.isAnonymous === false ? mockService.user : null),
  getStoredApiMode: () => ({}),
  isAppleRelayEmail: () => false,
  mergeAppAccount: () => mockService.step('merge', () => null),
  writeUserData: (_domain: string, { toMysql }: { toMysql: () => Promise<unknown> }) => toMysql(),
}));
jest.mock('@/notifications/pushToken', () => ({ pushTokenOwnerState: jest.requireActual('jotai').atom(null) }));
jest.mock('@/notifications/removePersonalNotifications', () => ({ removePersonalNotifications: async () => {} }));
jest.mock('@/platform/googleSignIn', () => ({
  GoogleSignin: {
    configure: () => {},
    hasPlayServices: async () => true,
    signIn: () => mockService.step('window', () => ({ type: 'success', data: { idToken: 'proof' } })),
    revokeAccess: () => mockService.step('revoke', () => null),
    signOut: () => mockService.step('leave Google', () => null),
  },
}));
jest.mock('@/platform/appleSignIn', () => ({
  appleAuth: {
    Operation: {},
    Scope: {},
    Error: {},
    performRequest: () => mockService.step('window', () => ({ identityToken: 'proof', nonce: '' })),
  },
}));
jest.mock('@/platform/functions', () => ({
  getFunctions: () => ({}),
  // It deletes whoever is signed in when it is called.
  httpsCallable: () => () => {
    // The uid is taken at the call, before the step may be delayed; read inside the step, it would
    // name whoever is signed in when the answer is due.
    const uid = mockService.user?.uid ?? '';
    return mockService.step('remove', () => {
      mockService.accounts.delete(uid);
      return { data: 'deleted user' };
    });
  },
}));

const STEPS = ['anonymous', 'consume', 'delete', 'detach', 'link', 'merge', 'reauthenticate', 'remove', 'revoke'];
const late = Object.fromEntries(
  [...STEPS, 'signIn', 'signOut', 'window'].map((step): [string, Fault] => [step, 'late']),
);

type Phone = ReturnType<typeof usePhone>;
function usePhone() {
  useAuth();
  return { handlers: useSignIn(() => {}), link: useMagicLink(), signOut: useSignOut() };
}
/**
 * 'friend 0123456789abcdef' is cut at the space by the mock of consumeMagicLink, which makes the
 * custom token 'friend'.
 */
const linkOf = (uid: string) => `${uid} 0123456789abcdef`;

function pressRemove(): void {
  render(<RemoveAccount />);
  fireEvent.click(screen.getByTestId('remove_account'));
}

/** What the first person presses, and who they are. */
const PRESSES: Record<string, [person: 'fan' | 'visitor', press: (phone: Phone) => unknown]> = {
  'signing in with Google': ['visitor', ({ handlers }) => runMethod(signInWithGoogle, handlers)],
  'signing in with Apple': ['visitor', ({ handlers }) => runMethod(signInWithApple, handlers)],
  'a magic link': ['visitor', ({ link }) => link.completeSignIn(linkOf('stranger'))],
  'linking another address': [
    'fan',
    () => {
      render(<AppleRelayEmail />);
      fireEvent.change(screen.getByTestId('apple_relay_email_input'), { target: { value: 'fan@mail.example' } });
      fireEvent.click(screen.getByTestId('apple_relay_email_continue'));
    },
  ],
  'removing the account': ['fan', pressRemove],
  'the question "Delete account?"': ['fan', pressRemove],
  'signing out': ['fan', ({ signOut }) => signOut()],
};

/** What the friend is told. */
let said: string[];
/** Answers a question that the first person has left open; nothing while none may be. */
let answerLeft: (() => void) | undefined;

beforeEach(() => {
  jest.useFakeTimers();
  said = [];
  answerLeft = undefined;
  jest.spyOn(Alert, 'alert').mockImplementation((title, _message, buttons: AlertButton[] = []) => {
    const isFriend = mockService.user?.uid === 'friend';
    // The first person says yes to what is asked; the friend declines, so an old question shown to
    // them does not get a yes.
    const answer = isFriend ? 'Cancel' : /Delete|Complete sign-in/;
    const button = buttons.find(({ text = '' }) => text.match(answer));
    // A set answerLeft holds the question open: the handler is stored instead of run, and the test
    // presses it later.
    if (answerLeft) answerLeft = button?.onPress;
    else button?.onPress?.();
    // Whether a late link may go on is for them to say.
    if (isFriend && title !== 'Magic link') said.push(title);
  });
});
afterEach(() => jest.useRealTimers());

const wait = (duration: number) => act(() => jest.advanceTimersByTimeAsync(duration));
/**
 * Seven presses with five pauses give 35 cases, from the friend coming at once to coming after 32
 * seconds.
 */
const cases = Object.keys(PRESSES).flatMap((name) => [0, 5, 12, 21, 32].map((pause) => [name, pause] as const));

test.each(cases)('%s, all answers being late, does nothing to who comes after %i s', async (name, pause) => {
  const [person, press] = PRESSES[name]!;
  mockService.reset();
  mockService.change(mockService.createAccount(person, person === 'visitor'));
  const { result } = renderHook(usePhone);
  await wait(0);
  // Set only after the first person is in the stores, so that the start itself is quick.
  mockService.faults = late;

  // Any function will do as a sign to hold the question; the alert mock puts the real handler in
  // its place.
  if (name.startsWith('the question')) answerLeft = () => {};
  press(result.current);
  await wait(pause * second);
  const answer = answerLeft;
  // Cleared before the friend's link, whose own question must be answered at once and not held.
  answerLeft = undefined;
  // A link works also while the screen is covered, and this one is quick.
  mockService.faults = {};
  void result.current.link.completeSignIn(linkOf('friend'));
  await wait(1);
  mockService.faults = late;
  // The first person's yes arrives when the friend is already signed in.
  answer?.();
  await wait(3 * minute);

  expect(mockService.user?.uid).toBe('friend');
  // The mocked removal deletes whoever is signed in at the call, so one made too late would show
  // here as a missing account.
  expect(mockService.accounts.has('friend')).toBe(true);
  expect(store.get(authState)).toMatchObject({ docId: 'friend', isSingIn: true });
  // Neither the busy mark nor the guard of the first person's action may outlast it.
  expect([store.get(processingIsRunSelector), shouldDeferAnonymousSignIn()]).toEqual([false, false]);
  expect(said).toEqual([]);
});

test('who has signed out is shown no longer, however late the new anonymous account is', async () => {
  mockService.reset({ signOut: 'late', anonymous: 'late' });
  mockService.change(mockService.createAccount('fan'));
  const { result } = renderHook(usePhone);
  await wait(0);
  expect(store.get(authState).docId).toBe('fan');
  void result.current.signOut();
  await wait(10 * second);
  // Ten seconds in, the fan is gone and no guest has come yet: the store must hold null, not the
  // old id.
  expect(store.get(authState).docId).toBeNull();
  // Lets the late steps end under fake timers, before afterEach brings the real ones back.
  await wait(minute);
});
