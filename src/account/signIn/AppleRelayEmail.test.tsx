/*
 * Drives the form through two refused addresses, a failed merge and a successful one. Navigation
 * and the merge are mocked, while the address check and the expected-link state are real.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Alert } from '@/platform/alert';
import { AppleRelayEmail } from './AppleRelayEmail';
import { isMagicLinkExpected } from './expectedLink';

/**
 * `answer` is what the mocked merge returns: null plays a failure, an object a success. Jest lets
 * its hoisted mock factories use outer variables only if their names begin with `mock`.
 */
const mockCalls = { claimed: [] as (string | undefined)[], answer: {} as object | null, goBack: jest.fn() };

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useRoute: () => ({ key: 'screen' }),
  useNavigation: () => ({ canGoBack: () => false, isFocused: () => true }),
}));
jest.mock('@/core/shared/navigation', () => ({ navigationGoBack: () => mockCalls.goBack() }));
jest.mock('@/services/userData', () => ({
  isAppleRelayEmail: jest.requireActual('@/services/userData').isAppleRelayEmail,
  mergeAppAccount: async (_me: unknown, _mode: unknown, email?: string) => {
    mockCalls.claimed.push(email);
    return mockCalls.answer;
  },
}));

test('who has linked another address hears of no e-mail, and a link that comes signs in', async () => {
  const alerts: string[] = [];
  jest.spyOn(Alert, 'alert').mockImplementation((title) => void alerts.push(title));
  render(<AppleRelayEmail />);
  const claim = async (email: string) => {
    fireEvent.change(screen.getByTestId('apple_relay_email_input'), { target: { value: email } });
    await act(async () => screen.getByTestId('apple_relay_email_continue').click());
    // Returns the collected titles and empties the list, so each claim shows only its own.
    return alerts.splice(0);
  };
  expect(await claim('nobody')).toEqual(['Email required']);
  // Spaces and capitals must not get a relay address past the check.
  expect(await claim(' X1@PrivateRelay.AppleID.com ')).toEqual(['Use your real email']);
  mockCalls.answer = null;
  expect(await claim('fan@mail.example')).toEqual(['Merge failed']);
  expect([isMagicLinkExpected(), mockCalls.goBack.mock.calls.length]).toEqual([false, 0]);
  mockCalls.answer = {};
  expect(await claim(' fan@mail.example ')).toEqual([]);
  expect([isMagicLinkExpected(), mockCalls.goBack.mock.calls.length]).toEqual([true, 1]);
  // Two entries for four claims: the refused addresses never reached the merge, and the last one
  // arrived trimmed.
  expect(mockCalls.claimed).toEqual(['fan@mail.example', 'fan@mail.example']);
});
