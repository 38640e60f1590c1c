/*
 * Checks the list hooks against a mocked api.events: the keys under which lists are cached, the
 * sections as the clock moves, and the loading and merging of pages. Each hook that fetches is
 * rendered with its own query client, while the filter and the list type are set in the shared
 * store. The section test runs on a fake clock; the paging tests wait in real time.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import dayjs from 'dayjs';
import type { ReactNode } from 'react';
import { store } from '@/core/store';
import { api } from '@/services/api';
import { fightsDatesFilterState, fightsTypeState } from '../state';
import { sampleEvent } from '@/testing/sampleEvent';
import { eventsListKey, useGetEvents } from '../useGetEvents';
import { useClassicEvents } from './useClassicEvents';
import { useFightsEventsFilterDates } from './useFightsEventsFilterDates';
import { useLastYearPaging } from './useLastYearPaging';

/**
 * A new client for each call keeps cached pages out of the next test. Without retries by default,
 * a rejected request fails at once unless the query sets its own, and an infinite gcTime leaves no
 * clean-up timer behind.
 */
function withCache() {
  const client = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: Infinity } } });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  return { wrapper };
}

test('lists that ask for different events have different keys', () => {
  const keys = [
    eventsListKey({ type: 'upcoming', networks: [3, 12] }),
    eventsListKey({ type: 'past', networks: [] }),
    eventsListKey({ type: 'upcoming', name: 'jones' }),
    eventsListKey({ type: 'upcoming', name: '12-3' }),
    eventsListKey({ type: 'upcoming', name: 'jones', networks: [3] }),
    eventsListKey({ type: 'upcoming', name: 'jones_3' }),
  ];
  // Networks 3 and 12 give "12-3" in whichever order they come, so one selection has one cache
  // entry.
  expect(keys.slice(0, 3)).toEqual(['upcoming_12-3', 'past_', 'upcoming_jones']);
  // A search for "12-3" or "jones_3" could read like a list of networks; if two keys fell
  // together, one list would show the other's events.
  expect(new Set(keys).size).toBe(keys.length);
  expect(eventsListKey({ type: 'upcoming', networks: [12, 3] })).toBe(keys[0]);
  // Everything, whether by no filter or by a search for nothing.
  expect(eventsListKey({ type: 'upcoming', name: '' })).toBe(eventsListKey({ type: 'upcoming', networks: [] }));
});

test('classic events are asked for on other back-ends than production only', async () => {
  const events = jest
    .spyOn(api, 'events')
    .mockResolvedValue({ data: { data: [], pagination: { total: 0, offset: 0, limit: 0 } } });
  const { result } = renderHook(() => useClassicEvents('past'), withCache());
  // Gives a request the chance to start, so that a count of zero means something.
  await act(() => Promise.resolve());
  expect([events.mock.calls.length, result.current.events]).toEqual([0, []]);
});

test('events move to another section when they start and end, and at midnight', () => {
  // Without an offset the text is read as local time, which is also how midnight is reckoned for
  // the sections.
  const time = (text: string) => new Date(`2026-05-04T${text}`).valueOf();
  jest.useFakeTimers({ now: time('21:00:00') });
  const lasting = (id: number, start: string, finish: string) => {
    const [start_at, finish_at] = [time(start), time(finish)];
    return sampleEvent(id, 0, { start: dayjs(start_at), start_at, finish: dayjs(finish_at), finish_at });
  };
  const tonight = [lasting(1, '20:00:00', '22:00:30'), lasting(2, '21:30:00', '23:30:00')];
  const fightsEvents = [...tonight, sampleEvent(3, 20)];
  const { result } = renderHook(() => useFightsEventsFilterDates({ type: 'upcoming', fightsEvents }).sectionData);
  const sectionsAt = (moment: number) => {
    // The clock can't go back, so the moments have to be asked for in rising order.
    act(() => jest.advanceTimersByTime(moment - Date.now()));
    return result.current.map(({ id, data }) => `${id}: ${data.map((event) => event.id).join()}`);
  };
  // At the very second of its start, event 2 is still among today's; a second later it is live.
  expect(sectionsAt(time('21:30:00'))).toEqual(['live: 1', 'today: 2', 'tomorrow: 3']);
  expect(sectionsAt(time('21:30:01'))).toEqual(['live: 1,2', 'tomorrow: 3']);
  // Event 1 ended at 22:00:30 and is gone a second later.
  expect(sectionsAt(time('22:00:31'))).toEqual(['live: 2', 'tomorrow: 3']);
  // This is 00:00:01 of the next day: event 2 ended at 23:30, and event 3 has moved from tomorrow
  // to today without being loaded again.
  expect(sectionsAt(time('23:59:59') + 2000)).toEqual(['today: 3']);
  // The tests below wait on real timeouts and would hang on a fake clock.
  jest.useRealTimers();
});

test('last year is paged to the end, one page at a time, and a failure stops it', async () => {
  const TOTAL = 100;
  let running = 0;
  let most = 0;
  // The pages at 0, 20 and 40 succeed and the one at 60 fails, until this is raised further down.
  let failsFrom = 60;
  const events = jest.spyOn(api, 'events').mockImplementation(async ({ offset = 0 }) => {
    running += 1;
    most = Math.max(most, running);
    // Takes long enough for a second request to overlap, which `most` would then record.
    await new Promise((resolve) => setTimeout(resolve, 20));
    running -= 1;
    if (offset >= failsFrom) throw new Error('offline');
    const data = Array.from({ length: 20 }, (_, index) => sampleEvent(offset + index, -9000));
    return { data: { data, pagination: { total: TOTAL, offset, limit: 20 } } };
  });
  const offsets = () => events.mock.calls.map(([{ offset }]) => offset);
  // Spying again on a spied method gives the same mock, calls included, so those of earlier tests
  // are dropped.
  events.mockClear();

  const { result } = renderHook(() => {
    const list = useGetEvents({ type: 'past', networks: [], focus: true });
    // An error makes canLoadMore false, and that is what stops the loop.
    useLastYearPaging({
      type: 'past',
      canLoadMore: list.hasNextPage && !list.isError,
      onEndReached: list.onEndReached,
    });
    return list;
  }, withCache());
  await waitFor(() => expect(result.current.events).toHaveLength(20));
  expect(offsets()).toEqual([0]);

  // The filter is that of the other list, at first.
  act(() => store.set(fightsDatesFilterState, [{ id: 'last_year', checked: true }]));
  await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  expect(offsets()).toEqual([0]);
  // Now the filter counts for the past list, and the paging starts.
  act(() => store.set(fightsTypeState, 'past'));
  await waitFor(() => expect(result.current.isError).toBe(true), { timeout: 3000 });
  // More than two pauses of 300 ms: a loop that went on after the failure would have asked again
  // by now.
  await act(() => new Promise((resolve) => setTimeout(resolve, 700)));
  expect(offsets()).toEqual([0, 20, 40, 60]);
  expect(result.current.events).toHaveLength(60);

  failsFrom = Infinity;
  // A refresh that succeeds clears the error, so the paging takes up again by itself and reaches
  // the fifth page, 100 events in all.
  await act(() => result.current.onRefresh());
  await waitFor(() => expect(result.current.hasNextPage).toBe(false), { timeout: 3000 });
  expect(result.current.events).toHaveLength(TOTAL);
  expect(most).toBe(1);
});

test('an event that moved between two pages appears once, as it was loaded last', async () => {
  const pages = [
    [sampleEvent(1, 1), sampleEvent(2, 2)],
    [sampleEvent(3, 3), sampleEvent(1, 4, { title: 'Put off' })],
  ];
  // The offset grows by the limit of 20, not by the two events a page holds here, so 0 and 20 pick
  // the first and the second page.
  jest.spyOn(api, 'events').mockImplementation(async ({ offset = 0 }) => ({
    data: { data: pages[offset / 20] ?? [], pagination: { total: 40, offset, limit: 20 } },
  }));
  const { result } = renderHook(() => useGetEvents({ type: 'upcoming', name: 'moved', focus: true }), withCache());
  await waitFor(() => expect(result.current.events).toHaveLength(2));
  await act(() => result.current.onEndReached());
  // Event 1 is on both pages; its first copy is dropped, and it stands where the later page has
  // it.
  await waitFor(() => expect(result.current.events.map(({ id }) => id)).toEqual([2, 3, 1]));
  expect(result.current.events.at(-1)?.title).toBe('Put off');
});
