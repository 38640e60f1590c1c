import { act, renderHook } from '@testing-library/react';
import { hour } from '@/core/times';
import { useEventLive } from '@/services/lists';
import { useVotesVisible } from './useVotesVisible';

test('polls open and close while the page of an event is open', async () => {
  jest.useFakeTimers();
  const start_at = Date.now() + hour;
  const { result } = renderHook(() => {
    const phase = useEventLive({ start_at, finish_at: start_at + 6 * hour });
    return useVotesVisible({ ...phase, isReminder: false }, start_at);
  });
  const later = async (hours: number) => {
    await act(() => jest.advanceTimersByTimeAsync(hours * hour));
    return result.current;
  };
  expect(result.current).toEqual(['now_up']);
  expect(await later(2)).toEqual(['now', 'past', 'now_up']);
  expect(await later(3)).toEqual(['past']);
  expect(await later(3)).toEqual(['past', 'past_finish']);
  jest.useRealTimers();
});
