/*
 * Renders the notifications card with a topic enabler that never finishes, presses Continue, and
 * checks that the card still moves on, whether the permission was given or refused.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { messagingPermissions } from '@/core/utils';
import { OnboardingNotificationsView } from './OnboardingNotificationsView';
import { isOnboardingStepDone } from './onboardingProgress';

const insets = { top: 0, right: 0, bottom: 0, left: 0 };

/**
 * Never settles, so a card that awaited it would never reach onNext.
 */
const mockEnable = jest.fn(() => new Promise<void>(() => {}));
// Jest lifts this call above the constants, so the mock is looked up only when the function is
// called.
jest.mock('@/notifications/enableAllFreeNotificationTopics', () => ({
  enableAllFreeNotificationTopics: () => mockEnable(),
}));

test.each([true, false])('goes on without the push service (permission given: %s)', async (isGranted) => {
  jest.spyOn(messagingPermissions, 'request').mockResolvedValue(isGranted);
  const onNext = jest.fn();
  // Forgets the calls of the case before but keeps the implementation; otherwise the counts below
  // would add up.
  mockEnable.mockClear();
  render(
    <SafeAreaProvider initialMetrics={{ insets, frame: { x: 0, y: 0, width: 390, height: 844 } }}>
      <OnboardingNotificationsView onNext={onNext} />
    </SafeAreaProvider>,
  );
  // The async act lets the permission's promise settle before anything is checked.
  await act(async () => void fireEvent.click(screen.getByRole('button', { name: 'Continue' })));
  expect(onNext).toHaveBeenCalled();
  expect(isOnboardingStepDone('notifications')).toBe(true);
  expect(mockEnable).toHaveBeenCalledTimes(isGranted ? 1 : 0);
});
