/*
 * Checks the lock's countdown on a device whose clock runs ten minutes ahead of the service's.
 */
import { act, render, screen } from '@testing-library/react';
import { learnServiceTime, serviceNow } from '@/core/serviceTime';
import { userPublicSelect } from '@/core/shared/userState';
import { store } from '@/core/store';
import { minute, second } from '@/core/times';
import { SendLock } from './SendLock';

test('on a device whose clock is ahead a mute counts down to its end, and ends there', async () => {
  jest.useFakeTimers({ now: Date.UTC(2027, 0, 1, 12) });
  const answer = { headers: new Map([['date', new Date(Date.now() - 10 * minute).toUTCString()]]) };
  learnServiceTime(answer as unknown as Response, Date.now());
  // The service's time is 11:50:00 here, so the mute ends at 11:51:30, which is 12:01:30 on the
  // device; after 30 seconds one minute is left, and after another minute the lock is gone.
  store.set(userPublicSelect, { mute: serviceNow() + 90 * second });
  render(<SendLock textKey="liveChat.sendLock" />);
  await act(() => jest.advanceTimersByTimeAsync(30 * second));
  expect(screen.getByTestId('send_lock').textContent).toContain('00:01:00');
  await act(() => jest.advanceTimersByTimeAsync(minute));
  expect(screen.queryByTestId('send_lock')).toBeNull();
  jest.useRealTimers();
});
