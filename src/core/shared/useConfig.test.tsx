/*
 * Runs the config hook against a faked network to check when a remote value takes effect. Each
 * simulated launch marks the config as unsynced, mounts the hook and waits until it reports true.
 * The atom store and the stored config outlive a launch, so the order of launches within a test
 * matters.
 */
import { act, cleanup, renderHook, waitFor } from '@testing-library/react';
import { createKeyValueStore } from '@/platform/keyValue';
import { getConfigNumber, getConfigString } from '../remoteConfig/getters';
import { configSync, reloadConfigSyncSelector } from '../remoteConfig/state';
import { store } from '../store';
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
  // An earlier hook that was still mounted would also see configSync turn false and start a second
  // sync.
  cleanup();
  store.set(configSync, false);
  const { result } = renderHook(() => useConfig());
  await waitFor(() => expect(result.current).toBe(true));
}

test('a changed value reaches the first launch and a reload at once, a later launch when its time has come', async () => {
  await launch();
  expect(getConfigNumber('showUserSurvey')).toBe(3);
  // Zero entries means a first launch, which fetches with a cache age of 0. From 1 on, the cache
  // holds for 10,800 seconds, so the 4 below isn't picked up by the next launch.
  store.set(countEntryState, 1);

  remote = { showUserSurvey: '4' };
  await launch();
  expect(getConfigNumber('showUserSurvey')).toBe(3);

  await act(async () => store.set(reloadConfigSyncSelector));
  await waitFor(() => expect(store.get(configSync)).toBe(true));
  expect(getConfigNumber('showUserSurvey')).toBe(4);

  remote = { showUserSurvey: '5' };
  // 10,801,000 ms is one second more than the 10,800 seconds that fetched values are kept, so this
  // launch asks again.
  createKeyValueStore('remote_config').set('fetched_at', Date.now() - 10_801_000);
  await launch();
  expect(getConfigNumber('showUserSurvey')).toBe(5);
});

test('without a connection the launch goes on with what the device knows', async () => {
  isOffline = true;
  createKeyValueStore('remote_config').set('fetched_at', 0);
  // The failed fetch is swallowed by the hook, which still reports true; otherwise this wait would
  // never succeed.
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
  store.set(configSync, false);
  const { result } = renderHook(() => useConfig());
  // Running out the patience ends the wait while the fetch still hangs.
  await act(() => jest.advanceTimersByTimeAsync(startPatience));
  expect(result.current).toBe(true);
  // The answer is now fetched but not activated, as nobody awaits it. The next launch activates it
  // before its own fetch.
  await act(async () => answer());
  expect(getConfigNumber('showUserSurvey')).toBe(before);
  jest.useRealTimers();

  await launch();
  expect(getConfigNumber('showUserSurvey')).toBe(6);
});
