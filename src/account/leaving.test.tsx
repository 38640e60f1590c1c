/*
 * Runs signing out, removing the account and opening another person's link against a fake sign-in
 * service whose steps can be made to fail or to answer late. Each test starts with the fan signed
 * in and useAuth mounted, sets the faults, acts, lets fake time pass, and then compares what was
 * said and what the stores hold. The module mocks go through mockService, so the steps and the
 * checks work on the same user, accounts and run counts.
 */
import { act, render, renderHook, screen } from '@testing-library/react';
import { processingIsRunSelector } from '@/core/processing';
import { authState } from '@/core/shared/authState';
import { store } from '@/core/store';
import { minute } from '@/core/times';
import { Alert, type AlertButton } from '@/platform/alert';
import { authService as mockService, type Fault } from '@/testing/authService';
import { RemoveAccount } from './RemoveAccount';
import { beforeLeaving } from './leavePhone';
import { shouldDeferAnonymousSignIn } from './session/anonymousGuard';
import { useMagicLink } from './signIn/useMagicLink';
import { useAuth } from './useAuth';
import { useSignOut } from './useSignOut';

// Jest lifts these calls above the imports; a factory may use this module's variables only if
// their names begin with mock, hence the alias mockService.
jest.mock('@/platform/auth', () => jest.requireActual('@/testing/authService').fakeAuth);
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useRoute: () => ({ key: 'screen' }),
  useNavigation: () => ({ canGoBack: () => true, goBack: () => {}, isFocused: () => true }),
}));
jest.mock('@/services/userData', () => ({
  consumeMagicLink: () => mockService.step('consume', () => ({ custom_token: 'friend' })),
  deviceRemoval: { keep: () => mockService.step('detach', () => null) },
  dropOutgoingOf: () => {},
  getIdentifiedUser: () => mockService.user,
  getStoredApiMode: () => ({}),
  // Only the toMysql half runs, so the push token mock can do without removePushTokens, which
  // leavePhone calls in the other half.
  writeUserData: (_domain: string, { toMysql }: { toMysql: () => Promise<unknown> }) => toMysql(),
}));
jest.mock('@/notifications/pushToken', () => ({ pushTokenOwnerState: jest.requireActual('jotai').atom(null) }));
jest.mock('@/notifications/removePersonalNotifications', () => ({
  removePersonalNotifications: () => mockService.step('empty inbox', () => null),
}));
jest.mock('@/platform/googleSignIn', () => ({
  GoogleSignin: {
    revokeAccess: () => mockService.step('revoke', () => null),
    signOut: () => mockService.step('leave Google', () => null),
  },
}));
const mockAnswer = { data: 'deleted user' };
jest.mock('@/platform/functions', () => ({
  getFunctions: () => ({}),
  httpsCallable: () => () =>
    mockService.step('remove', () => {
      // Any other answer is a refusal: the account stays, and the text of the answer has to reach
      // the user.
      if (mockAnswer.data === 'deleted user') mockService.accounts.delete('fan');
      return mockAnswer;
    }),
}));

beforeEach(async () => {
  jest.useFakeTimers();
  mockService.change(mockService.createAccount('fan'));
  renderHook(() => useAuth());
  // The clock does not move; this lets pending promises settle, so that the fan is in the stores
  // before a test starts.
  await act(() => jest.advanceTimersByTimeAsync(0));
});
afterEach(() => jest.useRealTimers());

const wait = () => act(() => jest.advanceTimersByTimeAsync(minute));
const standing = () => ({
  docId: store.get(authState).docId,
  isBusy: store.get(processingIsRunSelector),
  isGuarded: shouldDeferAnonymousSignIn(),
});
/**
 * guest1 is the anonymous account made after the fan has left. Neither a running process nor the
 * guard may be left behind, whichever way a test ends.
 */
const asGuest = { docId: 'guest1', isBusy: false, isGuarded: false };
const asFan = { ...asGuest, docId: 'fan' };

test.each<Record<string, Fault>>([
  {},
  { detach: 'fails' },
  { detach: 'late' },
  // The new anonymous account is there before Google has answered.
  { revoke: 'late' },
  { revoke: 'fails', 'leave Google': 'fails' },
  { anonymous: 'late' },
])('signing out with %j ends on a new anonymous account', async (faults) => {
  mockService.reset(faults);
  const { result } = renderHook(() => useSignOut());
  void result.current();
  await wait();
  expect(standing()).toEqual(asGuest);
});

/** Presses the button and answers the question; gives the messages that follow. */
async function remove(answer: string, faults: Record<string, Fault> = {}): Promise<string[]> {
  mockService.reset(faults);
  const messages: string[] = [];
  jest.spyOn(Alert, 'alert').mockImplementation((_title, message, buttons: AlertButton[] = []) => {
    const button = buttons.find(({ text }) => text === answer);
    if (button) button.onPress?.();
    else messages.push(String(message));
  });
  render(<RemoveAccount />);
  act(() => screen.getByRole('button').click());
  await wait();
  return messages;
}

// A failure, a refusal or Cancel keeps the fan, while a lost answer still has to end as a removal,
// without a message.
test.each<[answer: string, data: string, faults: Record<string, Fault>, end: object, messages: string[]]>([
  ['Delete', 'deleted user', {}, asGuest, []],
  ['Delete', 'deleted user', { remove: 'late', detach: 'late', anonymous: 'late' }, asGuest, []],
  ['Delete', 'deleted user', { remove: 'answer lost' }, asGuest, []],
  ['Delete', 'deleted user', { remove: 'fails' }, asFan, ['remove failed']],
  ['Delete', 'Open orders first', {}, asFan, ['Open orders first']],
  ['Cancel', 'deleted user', {}, asFan, []],
])('removing the account: %s, %s, %j', async (answer, data, faults, end, messages) => {
  mockAnswer.data = data;
  expect(await remove(answer, faults)).toEqual(messages);
  expect(standing()).toEqual(end);
});

test('a visitor has no account to remove', async () => {
  mockService.change(mockService.createAccount('guest', true));
  expect(await remove('Delete')).toEqual(['Sign in with your Corvane account to remove it.']);
});

test('a link to another account takes the phone from the first only once it has signed in', async () => {
  const messages: unknown[] = [];
  jest.spyOn(Alert, 'alert').mockImplementation((_title, message, buttons: AlertButton[] = []) => {
    if (buttons.length) buttons.at(-1)!.onPress?.();
    else messages.push(message);
  });
  const lastOf: unknown[] = [];
  // Notes who is signed in when the last work is done; it must still be the fan, both times.
  const stop = beforeLeaving(async () => lastOf.push(mockService.user?.uid));
  mockService.reset({ 'link 1': 'fails' });
  const { result } = renderHook(() => useMagicLink());
  const open = async () => {
    act(() => void result.current.completeSignIn('0123456789abcdef'));
    await wait();
  };
  await open();
  expect([standing(), messages]).toEqual([asFan, ['Could not complete magic-link sign-in.']]);
  expect(mockService.runs).toEqual({ consume: 1, link: 1 });
  // The service takes the link's token only once.
  await open();
  expect([standing(), lastOf]).toEqual([{ ...asFan, docId: 'friend' }, ['fan', 'fan']]);
  // The second attempt signs in with what the first one received, so consume stays at 1 while link
  // rises to 2. The inbox is emptied and the phone detached once, and only now, since neither
  // shows in the counts after the failure.
  expect(mockService.runs).toEqual({ consume: 1, link: 2, 'empty inbox': 1, detach: 1 });
  // The set of last work belongs to the module and outlives a test, so the entry has to be taken
  // out.
  stop();
});
