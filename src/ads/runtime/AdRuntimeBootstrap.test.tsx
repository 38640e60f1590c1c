/*
 * Mounts the bootstrap with a mocked answer to the tracking question and checks the runtime state
 * and the one log entry that follow. Fake timers stand in for the four seconds, so the timeout is
 * reached without waiting.
 */
import { act, render } from '@testing-library/react';
import { analytics } from '@/core/analytics';
import { store } from '@/core/store';
import * as consent from '@/core/utils/trackingConsent';
import { AdRuntimeBootstrap } from './AdRuntimeBootstrap';
import { adRuntimeState } from '../state';

/**
 * Taken before any test runs, so start can put the state back to it.
 */
const initial = store.get(adRuntimeState);

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

async function start(answer: Promise<boolean>, wait = 0) {
  jest.spyOn(consent, 'untilLaunched').mockResolvedValue();
  jest.spyOn(consent, 'IDFA').mockReturnValue(answer);
  const log = jest.spyOn(analytics, 'log').mockImplementation();
  store.set(adRuntimeState, initial);
  render(<AdRuntimeBootstrap />);
  // Even a wait of 0 lets the chain of promises run on, which is enough for an answer already
  // given.
  await act(() => jest.advanceTimersByTimeAsync(wait));
  return log;
}

// Each row holds a function, so the rejected promise is made inside its test and not while the
// table is built.
test.each([
  [
    'allowed',
    async () => true,
    { idKnown: true, idAllowed: true, reason: 'resolved' },
    'ad_runtime_ready',
    'idAllowed=true',
  ],
  [
    'refused',
    async () => false,
    { idKnown: true, idAllowed: false, reason: 'resolved' },
    'ad_runtime_ready',
    'idAllowed=false',
  ],
  [
    'failed',
    () => Promise.reject(new Error('no id')),
    { idKnown: false, idAllowed: false, reason: 'error' },
    'ad_runtime_error',
    'message=no id',
  ],
])('tracking %s', async (_name, ask, runtime, name, detail) => {
  const log = await start(ask());
  expect(store.get(adRuntimeState)).toEqual({ ready: true, ...runtime });
  expect(log.mock.calls).toEqual([['ad_banner_app_event', { name, info: `platform=android;${detail}` }]]);
});

test('an answer after four seconds changes nothing', async () => {
  let answer = (_isAllowed: boolean) => {};
  const log = await start(new Promise((resolve) => (answer = resolve)), 3999);
  expect(store.get(adRuntimeState).ready).toBe(false);
  await act(() => jest.advanceTimersByTimeAsync(1));
  // The timeout at 4000 ms has settled the outcome, so this late true changes no state and logs
  // nothing.
  await act(async () => answer(true));
  expect(store.get(adRuntimeState)).toEqual({ ready: true, idKnown: false, idAllowed: false, reason: 'timeout' });
  expect(log).toHaveBeenCalledTimes(1);
});
