/*
 * Runs the real Home queries against a faked content service and checks what is still shown when
 * loads fail. It goes through three stages that build on each other: a first failure that a retry
 * makes good, a refresh in which the loads fail for good, and a change of events whose boxers come
 * late.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { api } from '@/services/api';
import type { ContentSettings, FightEvent } from '@/services/records';
import { sampleEvent } from '@/testing/sampleEvent';
import { samplePlace } from '@/testing/samplePlace';
import { loadSoonBoxers, type SoonBoxer } from './boxers/loadSoonBoxers';
import { useHomeQueries } from './useHomeQueries';

jest.mock('@/news/useGetFeaturedNews', () => ({
  useGetFeaturedNews: () => ({ featuredNews: [], isLoading: false, refreshFeaturedNews: async () => {} }),
}));
// Only the loader is faked. The real soonEventNames still derives the names from the sample
// events, which the check for '2' below relies on.
jest.mock('./boxers/loadSoonBoxers', () => ({
  ...jest.requireActual<object>('./boxers/loadSoonBoxers'),
  loadSoonBoxers: jest.fn(),
}));

/**
 * Retries follow without the usual growing delay, so they fit into the time that waitFor allows.
 */
const client = new QueryClient({ defaultOptions: { queries: { retryDelay: 0 } } });
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={client}>{children}</QueryClientProvider>
);

/**
 * The list sits two levels deep because loadUpcoming unwraps data twice.
 */
const page = (events: FightEvent[]) => ({ data: { data: events } }) as Awaited<ReturnType<typeof api.events>>;
const boxers = (fightTitle: string) => [{ fightTitle }] as SoonBoxer[];

test('what can’t be had is tried again, and stays as it was', async () => {
  const events = jest.spyOn(api, 'events').mockResolvedValue(page([sampleEvent(1, 10)]));
  const down = new Error('Down');
  // News and polls both load through this call, so they fail throughout and show that the others
  // don't depend on them.
  jest.spyOn(api, 'news').mockRejectedValue(down);
  const settings = jest
    .spyOn(api, 'settings')
    .mockResolvedValue({ app_home_live_youtube_active: true } as ContentSettings);
  const bars = jest.spyOn(api, 'bars').mockResolvedValue({ data: [samplePlace(1, 0)] });
  const soon = jest.mocked(loadSoonBoxers).mockResolvedValue(boxers('First'));

  // A rejection set for one call is used up before the lasting answer set above. The first try
  // fails and the next one succeeds.
  settings.mockRejectedValueOnce(down);
  bars.mockRejectedValueOnce(down);
  soon.mockRejectedValueOnce(down);

  const { result, unmount } = renderHook(useHomeQueries, { wrapper });
  const shown = () => {
    const { settings: tv, places, soonBoxers } = result.current;
    return [tv.data?.app_home_live_youtube_active, places.data?.length, soonBoxers.data?.[0]?.fightTitle];
  };
  await waitFor(() => expect(shown()).toEqual([true, 1, 'First']));

  // Now each retry fails as well. The query ends in an error but must keep the data it had.
  settings.mockRejectedValue(down);
  bars.mockRejectedValue(down);
  soon.mockRejectedValue(down);
  act(() => void result.current.refresh());
  await waitFor(() => expect(result.current.soonBoxers.isError).toBe(true));
  await act(async () => {});
  expect(shown()).toEqual([true, 1, 'First']);

  // Other events come next: their boxers take the place of the earlier ones only once they are there.
  let answer = (_next: SoonBoxer[]) => {};
  // This promise stays open until answer is called, which holds the test in the moment between the
  // old boxers and the new ones.
  soon.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  events.mockResolvedValue(page([sampleEvent(2, 20)]));
  act(() => void result.current.refresh());
  // The call with '2' proves that the new events have arrived and their boxers are being asked
  // for, while 'First' is still what shows.
  await waitFor(() => expect(soon.mock.lastCall?.[0]).toEqual(['2']));
  expect(shown()[2]).toBe('First');
  await act(async () => answer(boxers('Second')));
  await waitFor(() => expect(shown()[2]).toBe('Second'));
  unmount();
  client.clear();
});
