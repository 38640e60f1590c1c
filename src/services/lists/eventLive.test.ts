import { act, renderHook } from '@testing-library/react';
import { minute, second } from '@/core/times';
import { emitAppState } from '@/platform/appState';
import { crashlytics } from '@/platform/crashlytics';
import { useFightsCheckTimerRun } from './checkTimer';
import { IsEventNow, useEventLive } from './eventLive';

const start = Date.UTC(2026, 0, 1, 20);
const finish = start + 3 * 60 * minute;

const at = (now: number) => jest.useFakeTimers({ now });
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

afterEach(() => jest.useRealTimers());

test.each([
  ['before the start', start - 1, [false, false, false]],
  ['at the start', start, [false, false, false]],
  ['right after the start', start + 1, [true, true, false]],
  ['at the finish', finish, [false, true, false]],
  ['right after the finish', finish + 1, [false, true, true]],
])('%s', (_name, now, flags) => {
  at(now);
  const { isEventNow, isPastEvent, isPastFinishEvent } = IsEventNow(start, finish);
  expect([isEventNow, isPastEvent, isPastFinishEvent]).toEqual(flags);
});

const follow = (times = { start_at: start, finish_at: finish }) =>
  renderHook((props) => useEventLive(props), { initialProps: times });

test('turns live right after the start and over right after the finish, without the ticker', () => {
  at(start - 30 * second);
  const { result } = follow();
  expect(crashlytics.entries().at(-1)?.text).toBe('start through 30');
  pass(30 * second);
  expect(result.current.isEventNow).toBe(false);
  pass(1);
  expect(result.current.isEventNow).toBe(true);

  at(finish - 10 * second);
  const later = follow().result;
  pass(10 * second + 1);
  expect(later.current).toEqual({ isEventNow: false, isPastEvent: true, isPastFinishEvent: true });
});

test('the ticker wakes what is further away, also when the app returns', () => {
  at(start - 90 * second);
  renderHook(() => useFightsCheckTimerRun());
  const { result } = follow();
  pass(90 * second + 1);
  expect(result.current.isEventNow).toBe(true);

  jest.setSystemTime(finish + 1);
  act(() => {
    emitAppState('background');
    emitAppState('active');
  });
  expect(result.current.isPastFinishEvent).toBe(true);
});

test('leaves no timer behind, and sets none for an event without a valid finish or one that is over', () => {
  at(start - 20 * second);
  const { unmount } = follow();
  expect(jest.getTimerCount()).toBe(1);
  unmount();
  expect(jest.getTimerCount()).toBe(0);

  at(finish + 1);
  follow();
  const endless = follow({ start_at: start, finish_at: NaN });
  expect(jest.getTimerCount()).toBe(0);
  expect(endless.result.current).toEqual({ isEventNow: false, isPastEvent: true, isPastFinishEvent: false });
});

test('a recycled card answers for its new event at once', () => {
  at(start + minute);
  const seen: boolean[] = [];
  const { rerender } = renderHook(
    (props) => {
      const { isEventNow } = useEventLive(props);
      seen.push(isEventNow);
      return isEventNow;
    },
    { initialProps: { start_at: start, finish_at: finish } },
  );
  seen.length = 0;
  rerender({ start_at: finish, finish_at: NaN });
  expect(seen.at(-1)).toBe(false);
});
