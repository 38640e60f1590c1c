/*
 * Mounts the list hooks against a service whose answers each test sets, and follows an answer from
 * the request through the query into the atoms. Divisions and networks are kept when an answer
 * brings nothing new, whereas places are replaced by whatever comes. The tests also cover stored
 * answers without a connection, a failed load and a change of back-end.
 */
import { onlineManager, QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { useAtomValue } from 'jotai';
import type { PropsWithChildren } from 'react';
import { createKeyValueStore } from '@/platform/keyValue';
import { isStageModeState } from '@/core/admin/switches';
import { store } from '@/core/store';
import { STAGE_API } from '../api/apiMode';
import { outdateAnswers } from '../api/fetchToken';
import { standInContentService } from '@/testing/contentService';
import { useBarsMapValue, useBarsValue, useGetBars, useSetBars } from './bars';
import { useDivisionValue, useSetDivision } from './divisions';
import { networksState, useGetNetworks, useNetworkMapValue } from './networks';

let service: ReturnType<typeof standInContentService>;

// Answers are stored beyond a single query client, so without the clearing one test could be given
// those of another.
beforeEach(() => {
  service = standInContentService();
  createKeyValueStore('fetch_cache').clearAll();
});

/**
 * Each mount has a query client of its own, so nothing passes between two mounts through the query
 * cache. The atoms are different: without a jotai provider here they live in the default store and
 * outlast a mount.
 */
function mount<Result>(hook: () => Result, retry = false) {
  // Without retries a failure shows at once as an error. Where a test turns them on, they follow
  // after 10 ms.
  const client = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity, retry, retryDelay: 10 } } });
  const wrapper = ({ children }: PropsWithChildren) => (
    <QueryClientProvider client={client}>{children}</QueryClientProvider>
  );
  return renderHook(hook, { wrapper }).result;
}

test('divisions are replaced by new or changed entries, not by fewer or none', () => {
  const result = mount(() => ({ ...useSetDivision(), list: useDivisionValue() }));
  const english = [
    { alias: 'fly', name: 'Flyweight' },
    { alias: 'light', name: 'Lightweight' },
  ];
  const german = english.map(({ alias, name }) => ({ alias, name: name.replace('weight', 'gewicht') }));
  // Gives back the list as readers see it after the change. The kept list stores the very array it
  // is given, so toBe tells whether it was replaced.
  const set = (list: typeof english) => {
    act(() => result.current.onSetDivisions(list));
    return result.current.list;
  };
  expect(set(english)).toBe(english);
  expect(set(english.slice(1))).toBe(english);
  // An empty list has no entry that is unknown, so nothing is replaced.
  expect(set([])).toBe(english);
  // The aliases are the same, but Flygewicht is not Flyweight: a changed entry replaces the whole
  // list.
  expect(set(german)).toBe(german);
  // A new entry isn't added to the known ones. Its list takes their place, and one entry is left.
  expect(set([{ alias: 'heavy', name: 'Schwergewicht' }])).toHaveLength(1);
});

test('places are always replaced, also by none', async () => {
  service.answer = () => ({ body: { data: [{ id: 4, uuid: 'l' }] } });
  const result = mount(() => ({ ...useSetBars(), query: useGetBars(), list: useBarsValue(), map: useBarsMapValue() }));
  await waitFor(() => expect(result.current.list).toHaveLength(1));
  // The service sends flat entries, while the app reads their fields under attributes.
  expect(result.current.map[4]?.attributes.uuid).toBe('l');
  // The query keeps its data and its time, so its effect doesn't run again and put the old places
  // back.
  act(() => result.current.onSetBars([]));
  expect(result.current).toMatchObject({ list: [], map: {} });
});

test('a device that is offline still gets the stored places, and the new ones once it can', async () => {
  service.answer = () => ({ body: { data: [{ id: 4, uuid: 'l' }] } });
  const online = mount(() => useGetBars());
  await waitFor(() => expect(online.current.query.isSuccess).toBe(true));
  // From here on the first answer counts as old, and the service can't give another. The second
  // mount starts with an empty client, so the one place it shows can come only from what was
  // stored.
  outdateAnswers();
  service.isOffline = true;
  onlineManager.setOnline(false);
  // Retries are on, so the question is still being asked when the service answers again, and the
  // test needn't refresh by itself.
  const offline = mount(() => useGetBars(), true);
  await waitFor(() => expect(offline.current.data?.data).toHaveLength(1));
  service.isOffline = false;
  service.answer = () => ({ body: { data: [4, 5].map((id) => ({ id, uuid: String(id) })) } });
  await waitFor(() => expect(offline.current.data?.data).toHaveLength(2));
  // The online manager is shared by all query clients and would leave later tests offline.
  onlineManager.setOnline(true);
});

test('networks that couldn’t be loaded count as missing', async () => {
  service.isOffline = true;
  const result = mount(() => ({ query: useGetNetworks(), list: useAtomValue(networksState) }));
  await waitFor(() => expect(result.current.query.isError).toBe(true));
  service.isOffline = false;
  service.answer = () => ({ body: { data: [{ id: 1, alias: 'n', name: 'N' }] } });
  // The failure handed nothing to the list. The refresh brings a network that isn't known yet, and
  // so fills it.
  await act(() => result.current.query.onRefresh());
  await waitFor(() => expect(result.current.list).toHaveLength(1));
});

test('another back-end is asked for its own networks', async () => {
  // The path tells which back-end is asked: the stage one answers with network 2, any other with
  // network 1.
  service.answer = (path) => ({
    body: { data: [{ id: path.startsWith(new URL(STAGE_API).pathname) ? 2 : 1, alias: 'n', name: 'N' }] },
  });
  const result = mount(() => ({
    query: useGetNetworks(),
    list: useAtomValue(networksState),
    map: useNetworkMapValue(),
  }));
  await waitFor(() => expect(Object.keys(result.current.map)).toEqual(['1']));
  // The mode is part of the query's key, so the switch asks a new question. Network 2 is unknown
  // and its list replaces the old one, which is why 1 is gone.
  act(() => store.set(isStageModeState, true));
  await waitFor(() => expect(result.current.list.map(({ id }) => id)).toEqual([2]));
});
