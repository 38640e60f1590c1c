/*
 * Moves fake time across the start, the end of voting and the finish of an event, and checks the
 * open moments and the number of bells at each.
 */
import { act, renderHook } from '@testing-library/react';
import { hour } from '@/core/times';
import { useEventBell, useEventLive } from '@/services/lists';
import { useVotesVisible } from './useVotesVisible';

test('polls open and close while the page of an event is open, and only its start and end have lists asked anew', async () => {
  jest.useFakeTimers();
  const start_at = Date.now() + hour;
  const onBell = jest.fn();
  const { result } = renderHook(() => {
    useEventBell(onBell);
    const phase = useEventLive({ start_at, finish_at: start_at + 6 * hour });
    return useVotesVisible({ ...phase, isReminder: false }, start_at);
  });
  const later = async (hours: number) => {
    await act(() => jest.advanceTimersByTimeAsync(hours * hour));
    return [result.current, onBell.mock.calls.length];
  };
  expect(result.current).toEqual(['now_up']);
  // One hour after the start: live, and within the three hours of voting.
  expect(await later(2)).toEqual([['now', 'past', 'now_up'], 1]);
  // Four hours after the start voting is over, though the event still runs. No bell rings for
  // that.
  expect(await later(3)).toEqual([['past'], 1]);
  // Seven hours after the start, one past the finish, which rings the second bell.
  expect(await later(3)).toEqual([['past', 'past_finish'], 2]);
  jest.useRealTimers();
});
