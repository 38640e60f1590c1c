import { act, fireEvent, render, screen } from '@testing-library/react';
import { Alert, type AlertButton } from '@/platform/alert';
import { AppleRelayEmail } from './AppleRelayEmail';

const mockCalls = { claimed: [] as (string | undefined)[], answer: {} as object | null, goBack: jest.fn() };

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ canGoBack: () => false, isFocused: () => true }),
}));
jest.mock('@/core/shared/navigation', () => ({ navigationGoBack: () => mockCalls.goBack() }));
jest.mock('@/services/userData', () => ({
  isAppleRelayEmail: jest.requireActual('@/services/userData').isAppleRelayEmail,
  mergeAppAccount: async (_mode: unknown, email?: string) => {
    mockCalls.claimed.push(email);
    return mockCalls.answer;
  },
}));

test('a claimed address gets an e-mail, which the person is told before the screen closes', async () => {
  const alerts: { title: string; buttons: AlertButton[] }[] = [];
  jest
    .spyOn(Alert, 'alert')
    .mockImplementation((title, _message, buttons = []) => void alerts.push({ title, buttons }));
  render(<AppleRelayEmail />);
  const claim = async (email: string) => {
    fireEvent.change(screen.getByTestId('apple_relay_email_input'), { target: { value: email } });
    await act(async () => screen.getByTestId('apple_relay_email_continue').click());
    return alerts.at(-1)!;
  };
  expect((await claim('nobody')).title).toBe('Email required');
  expect((await claim(' X1@PrivateRelay.AppleID.com ')).title).toBe('Use your real email');
  mockCalls.answer = null;
  expect((await claim('fan@mail.example')).title).toBe('Merge failed');
  mockCalls.answer = {};
  const { title, buttons } = await claim(' fan@mail.example ');
  expect([title, mockCalls.goBack.mock.calls.length]).toEqual(['Check your email', 0]);
  buttons[0]?.onPress?.();
  expect(mockCalls.goBack).toHaveBeenCalledTimes(1);
  expect(mockCalls.claimed).toEqual(['fan@mail.example', 'fan@mail.example']);
});
