/*
 * Runs the query hooks against a getFetch that plays the server, and checks what they show while
 * loads succeed, fail, take long or are asked for again. Each test has its own client, so no
 * cached answer carries over. Where the retry delay is 1e6 ms, a further load can't be an
 * automatic retry and must come from retryFailed or a refresh. The tests of slow loads move a fake
 * clock instead of waiting.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { NotFoundError } from '../NotFoundError';
import { second } from '../times';
import { timeout } from '../utils/timeout';
import { retryFailed } from './queryFetch';
import { useGetMessageErrorFromQueryList } from './useGetMessageErrorFromQueryList';
import { useQueryItem } from './useQueryItem';
import { useQueryList } from './useQueryList';

/**
 * The client is made once, outside the wrapper, so drawing again keeps the cache. With an infinite
 * gcTime no clean-up timer outlives the test.
 */
function withCache(retry: number = 0) {
  const client = new QueryClient({ defaultOptions: { queries: { retry, retryDelay: 10, gcTime: Infinity } } });
  return ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
}

const TOTAL = 5;
/**
 * Pages count from 0. page(2) holds min(2, 5 - 4) = 1 entry, which is [4] at offset 4, and so ends
 * the list.
 */
const page = (pageParam: number, limit = 2) => {
  const data = Array.from(
    { length: Math.min(limit, TOTAL - pageParam * limit) },
    (_, index) => pageParam * limit + index,
  );
  return { data: { data, pagination: { total: TOTAL, offset: pageParam * limit, limit } } };
};

it('pages through a list until it is exhausted, and refreshes it from its start', async () => {
  const getFetch = jest.fn(async ({ pageParam }: { pageParam: number; refreshing: boolean }) => page(pageParam));
  const { result } = renderHook(() => useQueryList(['fights'], { getFetch }), { wrapper: withCache() });
  const items = () => result.current.data?.pages.flatMap(({ data }) => data.data);
  // Writes a load as its page number, with "!" when it was told that it refreshes.
  const loads = () => getFetch.mock.calls.map(([{ pageParam, refreshing }]) => `${pageParam}${refreshing ? '!' : ''}`);
  expect(result.current.hasNextPage).toBe(true);
  // The end is reported before the first page is there. That must not ask for anything more: the
  // loads below hold a single 0.
  await act(() => result.current.onEndReached());
  await waitFor(() => expect(items()).toEqual([0, 1]));

  // Lists ask more than once before the next page is there.
  await act(() => Promise.all([result.current.onEndReached(), result.current.onEndReached()]));
  await act(() => result.current.onEndReached());
  await waitFor(() => expect(result.current.hasNextPage).toBe(false));
  // Five of five entries are there, so this call must load nothing.
  await act(() => result.current.onEndReached());
  expect([items(), loads()]).toEqual([
    [0, 1, 2, 3, 4],
    ['0', '1', '2'],
  ]);

  getFetch.mockClear();
  await act(() => result.current.onRefresh());
  // All three pages are loaded again, but only the first is told that it is a refresh.
  expect([items(), loads()]).toEqual([
    [0, 1, 2, 3, 4],
    ['0!', '1', '2'],
  ]);
});

it.each([0, 4])('whoever waits at the end of a list gets the next page, with %d more tries to come', async (retry) => {
  const client = new QueryClient({ defaultOptions: { queries: { retry, retryDelay: 1e6, gcTime: Infinity } } });
  // Decides how pages after the first turn out. getFetch reads it at each call, so a new function
  // here counts from the next load on.
  let answer: () => unknown = () => Promise.reject(new Error('offline'));
  const getFetch = jest.fn(async ({ pageParam }: { pageParam: number }) => {
    if (pageParam > 0) await answer();
    return page(pageParam);
  });
  const { result } = renderHook(() => useQueryList(['fights'], { getFetch }), {
    wrapper: ({ children }) => <QueryClientProvider client={client}>{children}</QueryClientProvider>,
  });
  const items = () => result.current.data?.pages.flatMap(({ data }) => data.data);
  await waitFor(() => expect(items()).toEqual([0, 1]));
  act(() => void result.current.onEndReached());
  // One failure means two things here: with no more tries the load is over, with four it waits 1e6
  // ms for the next. retryFailed has to revive both.
  await waitFor(() => expect(result.current.query.failureCount).toBe(1));

  answer = async () => {};
  getFetch.mockClear();
  act(() => retryFailed(client));
  await waitFor(() => expect(items()).toEqual([0, 1, 2, 3]));
  // Only the page that failed is asked for again; page 0 stays as it was.
  expect(getFetch).toHaveBeenCalledTimes(1);

  // A refresh takes the place of the load under way.
  answer = () => new Promise(() => {});
  act(() => void result.current.onEndReached());
  await waitFor(() => expect(result.current.isFetchingNextPage).toBe(true));
  answer = async () => {};
  await act(() => result.current.onRefresh());
  // Two pages were there, with entries 0 to 3. The 4 shows that the page somebody was waiting for
  // still comes after the refresh.
  await waitFor(() => expect(items()).toEqual([0, 1, 2, 3, 4]));
});

it('what isn’t there stays so when a service is back, and its page rests', async () => {
  const missing = new NotFoundError();
  // The missing record fails for good at its first answer, while the other query stays in its long
  // wait for the next try.
  const retry = (_failures: number, error: Error) => error !== missing;
  const client = new QueryClient({ defaultOptions: { queries: { retry, retryDelay: 1e6, gcTime: Infinity } } });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  const failures = [missing, new Error('offline')];
  const asked = failures.map((error) => jest.fn(() => Promise.reject(error)));
  // Calling hooks in a loop is possible here because the array keeps its length and order.
  const { result } = renderHook(() => asked.map((getFetch, index) => useQueryItem([index], { getFetch }).query), {
    wrapper,
  });
  await waitFor(() => expect(result.current.map(({ failureReason }) => failureReason)).toEqual(failures));
  act(() => retryFailed(client));
  await waitFor(() => expect(asked[1]).toHaveBeenCalledTimes(2));
  // Checked only after the other query was asked again, so a wrong second call for the missing
  // record would have had its chance to show.
  expect([asked[0]?.mock.calls.length, result.current[0]?.isError]).toEqual([1, true]);
});

it('loads nothing while it is off, and keeps what it has', async () => {
  const getFetch = jest.fn(async ({ pageParam }: { pageParam: number }) => page(pageParam));
  const { result, rerender } = renderHook(({ enabled }) => useQueryList(['fights'], { getFetch, enabled }), {
    wrapper: withCache(),
    initialProps: { enabled: true },
  });
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  rerender({ enabled: false });
  // Three entries are still to come, so only being off keeps this call from loading.
  await act(() => result.current.onEndReached());
  expect(getFetch).toHaveBeenCalledTimes(1);
  expect(result.current.data?.pages).toHaveLength(1);
});

it('says more and more about a list that fails', async () => {
  const getFetch = jest.fn(() => Promise.reject(new Error('offline')));
  // A set keeps each text once, in order of appearance, so it doesn't matter how often the hook is
  // drawn with the same one.
  const seen = new Set<string | undefined>();
  const { result } = renderHook(
    () => {
      const list = useQueryList(['fights'], { getFetch });
      seen.add(useGetMessageErrorFromQueryList(list.query).errorMessage);
      return list;
    },
    { wrapper: withCache(3) },
  );
  // The error is final after four loads, the first and three more tries.
  await waitFor(() => expect(result.current.isError).toBe(true));
  expect([...seen].map((text) => text?.slice(0, 9))).toEqual([undefined, 'Hang on, ', 'Hmm, that', 'Please ch']);
});

it('a refresh doesn’t wait for the next try, and brings what else is missing', async () => {
  const client = new QueryClient({ defaultOptions: { queries: { retry: 4, retryDelay: 1e6, gcTime: Infinity } } });
  const wrapper = ({ children }: { children: ReactNode }) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  let isOffline = true;
  const getFetch = jest.fn(async () => (isOffline ? Promise.reject(new Error('offline')) : 'here'));
  const { result } = renderHook(
    () => [useQueryItem(['fight'], { getFetch }), useQueryItem(['networks'], { getFetch })] as const,
    { wrapper },
  );
  await waitFor(() => expect(result.current.map(({ query }) => query.failureCount)).toEqual([1, 1]));
  isOffline = false;
  // Only the first query is refreshed, yet both must arrive: the second had failed too and was
  // waiting for its next try.
  await act(() => result.current[0].onRefresh());
  await waitFor(() => expect(result.current.map(({ data }) => data)).toEqual(['here', 'here']));
  // Two loads failed and two succeeded, so neither query was asked twice after the refresh.
  expect(getFetch).toHaveBeenCalledTimes(4);
});

describe('a load that takes longer than ten seconds', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());
  // The extra millisecond carries the clock past a timer that is due on the full second. The async
  // variant also lets promises settle between timers, which the chained loads need.
  const wait = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * second + 1));

  it.each(['yesterday', undefined])('shows what is stored (%s), and the answer once it comes', async (stored) => {
    const getFetch = jest.fn(async ({ signal }: { signal: AbortSignal }) => {
      // An aborted signal is how patiently asks for what is stored; any other load gets its answer
      // after 25 seconds.
      if (!signal.aborted) return timeout(25 * second, 'today');
      return stored ?? Promise.reject(new Error('Nothing stored'));
    });
    const { result } = renderHook(() => useQueryItem(['fight'], { getFetch }), { wrapper: withCache(4) });
    const seen = () => [result.current.data, result.current.isLoading, result.current.query.failureCount];
    await wait(9);
    expect(seen()).toEqual([undefined, true, 0]);
    await wait(1);
    // Something stored ends the visible loading with no failure counted. With nothing stored, one
    // failure is noted, though the load still runs and stays visible.
    expect(seen()).toEqual(stored ? [stored, false, 0] : [undefined, true, 1]);
    await wait(15);
    expect(seen()).toEqual(['today', false, 0]);

    // Who pulls needn't look at its progress for longer, and keeps what is there.
    const refresh = result.current.onRefresh();
    await wait(9);
    expect(seen()).toEqual(['today', true, 0]);
    await wait(1);
    // The refresh is over for the caller after ten seconds, although its answer needs 25.
    await refresh;
    expect(seen()).toEqual(['today', false, 0]);
    // One load at the start and one for the refresh: being slow never started another.
    expect(getFetch.mock.calls.filter(([{ signal }]) => !signal.aborted)).toHaveLength(2);
  });

  it('adds the stored page to a list, then the answer in its place', async () => {
    const getFetch = async ({ pageParam, signal }: { pageParam: number; signal: AbortSignal }) => {
      // Keeps the pagination of page 1 and swaps only the entries, so the stored page takes the
      // same place in the list.
      if (signal.aborted) return { data: { ...page(1).data, data: ['stored'] } };
      return timeout(pageParam * 12 * second, page(pageParam));
    };
    const { result } = renderHook(() => useQueryList(['fights'], { getFetch }), { wrapper: withCache() });
    const items = () => result.current.data?.pages.flatMap(({ data }): unknown[] => data.data);
    await wait(0);
    act(() => void result.current.onEndReached());
    await wait(10);
    // Page 1 takes twelve seconds. At ten the stored page is shown while the load still counts as
    // under way.
    expect([items(), result.current.isFetchingNextPage]).toEqual([[0, 1, 'stored'], true]);
    await wait(2);
    // The answer replaces the stored page instead of following it.
    expect([items(), result.current.isFetchingNextPage]).toEqual([[0, 1, 2, 3], false]);
  });
});

// An empty answer must count as one from the start: no longer awaited, and not missing either.
it.each([null, []])('nothing is an answer (%j), and takes the place of what was there', async (nothing) => {
  const answers = [nothing, [1], nothing];
  const getFetch = jest.fn(async (_context: { refreshing: boolean }) => answers.shift() ?? null);
  const { result } = renderHook(() => useQueryItem(['news', 1], { getFetch }), { wrapper: withCache(4) });
  const seen = () => [result.current.data, result.current.isAwaited, result.current.isMissing];
  expect(seen()).toEqual([undefined, true, false]);
  await waitFor(() => expect(seen()).toEqual([nothing, false, false]));
  await act(() => result.current.onRefresh());
  await waitFor(() => expect(result.current.data).toEqual([1]));
  await act(() => result.current.onRefresh());
  // Nothing has to push out [1]; falling back to the older data would hide that the content is
  // gone.
  await waitFor(() => expect(result.current.data).toEqual(nothing));
  // Exactly three calls, though four more tries were allowed, show that an empty answer isn't
  // retried as a failure.
  expect(getFetch.mock.calls.map(([{ refreshing }]) => refreshing)).toEqual([false, true, true]);
});
