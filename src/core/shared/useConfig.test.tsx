import { act, renderHook, waitFor } from '@testing-library/react';
import { createStore, Provider } from 'jotai';
import type { ReactNode } from 'react';
import { createKeyValueStore } from '@/platform/keyValue';
import { getConfigNumber, getConfigString } from '../remoteConfig/getters';
import { configSync, reloadConfigSyncSelector } from '../remoteConfig/state';
import { startPatience } from '../times';
import { countEntryState } from './appAtoms';
import { useConfig } from './useConfig';

let remote: Record<string, string>;
let isOffline: boolean;

beforeEach(() => {
  remote = { showUserSurvey: '3' };
  isOffline = false;
  globalThis.fetch = jest.fn(async () => {
    if (isOffline) throw new TypeError('Network request failed');
    return { ok: true, json: async () => ({ ...remote }) } as Response;
  });
});

async function launch() {
  const store = createStore();
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const hook = renderHook(() => useConfig(), { wrapper });
  await waitFor(() => expect(hook.result.current).toBe(true));
  return { store, hook };
}

test('a changed value reaches the first launch and a reload at once, a later launch when its time has come', async () => {
  const first = await launch();
  expect(getConfigNumber('showUserSurvey')).toBe(3);
  first.store.set(countEntryState, 1);

  remote = { showUserSurvey: '4' };
  await launch();
  expect(getConfigNumber('showUserSurvey')).toBe(3);

  await act(async () => first.store.set(reloadConfigSyncSelector));
  await waitFor(() => expect(first.store.get(configSync)).toBe(true));
  expect(getConfigNumber('showUserSurvey')).toBe(4);

  remote = { showUserSurvey: '5' };
  createKeyValueStore('remote_config').set('fetched_at', Date.now() - 10_801_000);
  await launch();
  expect(getConfigNumber('showUserSurvey')).toBe(5);
});

test('without a connection the launch goes on with what the device knows', async () => {
  isOffline = true;
  createKeyValueStore('remote_config').set('fetched_at', 0);
  await launch();
  expect([getConfigNumber('lockSendComment'), getConfigString('idfaShow')]).toEqual([15, 'first']);
});

test('values that come too late for the launch hold from the next one on', async () => {
  jest.useFakeTimers();
  createKeyValueStore('remote_config').set('fetched_at', 0);
  remote = { showUserSurvey: '6' };
  const before = getConfigNumber('showUserSurvey');
  let answer = () => {};
  const slow = new Promise<void>((resolve) => (answer = resolve));
  const { fetch } = globalThis;
  globalThis.fetch = async (...args) => slow.then(() => fetch(...args));
  const { result } = renderHook(() => useConfig(), { wrapper: ({ children }) => <Provider>{children}</Provider> });
  await act(() => jest.advanceTimersByTimeAsync(startPatience));
  expect(result.current).toBe(true);
  await act(async () => answer());
  expect(getConfigNumber('showUserSurvey')).toBe(before);
  jest.useRealTimers();

  await launch();
  expect(getConfigNumber('showUserSurvey')).toBe(6);
});
