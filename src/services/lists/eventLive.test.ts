/*
 * Leads the event hooks through an event of three hours on fake timers. Two clocks matter: at sets
 * the device's, and learn tells the app what time the services have. Every look at the events
 * comes from a timer, from a return to the app or from a list that is replaced, so the tests move
 * time with pass and then read the flags or count the bells.
 */
import { act, renderHook } from '@testing-library/react';
import { learnServiceTime } from '@/core/serviceTime';
import { minute, second } from '@/core/times';
import { emitAppState } from '@/platform/appState';
import { useEventBell } from './eventClock';
import { IsEventNow, useEventLive, useLiveEvents } from './eventLive';

const start = Date.UTC(2026, 0, 1, 20);
const finish = start + 3 * 60 * minute;
const event = { start_at: start, finish_at: finish };

const at = (now: number) => jest.useFakeTimers({ now });
/**
 * The timers make components render, so they have to run inside act.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

afterEach(() => jest.useRealTimers());

// Both borders are excluded: at the start the event isn't live yet, at the finish it no longer is,
// and it counts as finished one millisecond later.
test.each([
  ['before the start', start - 1, [false, false, false]],
  ['at the start', start, [false, false, false]],
  ['right after the start', start + 1, [true, true, false]],
  ['at the finish', finish, [false, true, false]],
  ['right after the finish', finish + 1, [false, true, true]],
  ['without a finish', NaN, [false, false, false]],
])('%s', (_name, now, flags) => {
  const { isEventNow, isPastEvent, isPastFinishEvent } = IsEventNow(start, finish, now);
  expect([isEventNow, isPastEvent, isPastFinishEvent]).toEqual(flags);
});

/** An answer says what time it is for the services. */
const learn = (time: number) =>
  learnServiceTime({ headers: new Headers({ date: new Date(time).toUTCString() }) }, Date.now());

const follow = (times = event) => renderHook((props) => useEventLive(props), { initialProps: times });

test('an event turns live right after its start and over right after its finish, and leaves no timer behind', () => {
  at(start - 90 * minute);
  const { result, unmount } = follow();
  pass(90 * minute);
  expect(result.current.isEventNow).toBe(false);
  // The watch wakes one millisecond after the change, since at the start itself the flags are
  // still the old ones.
  pass(1);
  expect(result.current.isEventNow).toBe(true);
  pass(finish - start);
  expect(result.current).toEqual({ isEventNow: false, isPastEvent: true, isPastFinishEvent: true });
  unmount();
  // The bell for the finish rings 2 to 22 seconds after it was noticed, and unmounting doesn't
  // cancel it. A minute lets it go before the timers are counted.
  pass(minute);
  expect(jest.getTimerCount()).toBe(0);
});

test('the services’ time counts, also when it becomes known only later', () => {
  at(start - 10 * minute);
  const { result } = follow();
  learn(start + 5 * second);
  // The watch sleeps for a minute at most, however far off the next change seems. So one minute is
  // enough for a look that uses the learnt time, here and after the clock is set back.
  pass(minute);
  expect(result.current.isEventNow).toBe(true);
  learn(Date.now());
  pass(minute);
  expect(result.current.isEventNow).toBe(false);
});

test('a recycled card answers for its new event at once', () => {
  at(start + minute);
  const { result, rerender } = follow();
  expect(result.current.isEventNow).toBe(true);
  // The new times are judged while rendering, without waiting for a timer. A finish that is NaN
  // fails each comparison and is never waited for.
  rerender({ start_at: finish, finish_at: NaN });
  expect(result.current.isEventNow).toBe(false);
});

test('what has to be asked anew is told a little after a start or an end, and at once to who comes back', () => {
  at(start - minute);
  // Puts the bell in the middle of its spread: 2 seconds of margin and half of 20 make 12 seconds
  // after the look.
  jest.spyOn(Math, 'random').mockReturnValue(0.5);
  const events = [event, { start_at: start + minute, finish_at: finish }];
  const onBell = jest.fn();
  const { result } = renderHook(() => {
    useEventBell(onBell);
    useEventLive(event);
    return useLiveEvents(events);
  });
  const seen = () => [result.current.length, onBell.mock.calls.length];
  // One second after the start the list already shows the event, but its bell is still 11 seconds
  // away.
  pass(minute + second);
  expect(seen()).toEqual([1, 0]);
  pass(12 * second);
  expect(seen()).toEqual([1, 1]);

  act(() => emitAppState('background'));
  // The second start and both ends pass unseen, as nothing is watched in the background. On return
  // one look finds them all and rings once, without the delay.
  pass(finish - start);
  expect(seen()).toEqual([1, 1]);
  act(() => emitAppState('active'));
  expect(seen()).toEqual([0, 2]);
});

test('an end is told also when a renewed list arrives just after it, before anybody has looked', () => {
  at(finish - second);
  const onBell = jest.fn();
  const { rerender } = renderHook(
    (events) => {
      useEventBell(onBell);
      return useLiveEvents(events);
    },
    { initialProps: [event] },
  );
  // A busy device is late with its timers.
  jest.setSystemTime(finish + second);
  // The new list is first looked at after the finish and would never notice it. The old one was
  // last looked at a second before, so it looks once more as it is taken away, and that sets off
  // the bell.
  rerender([{ ...event }]);
  pass(minute);
  expect(onBell).toHaveBeenCalledTimes(1);
});

describe('a clock that is set right', () => {
  const listen = () => {
    const onBell = jest.fn();
    renderHook(() => {
      useEventBell(onBell);
      useEventLive(event);
    });
    return onBell;
  };

  // Both begin with a service that is ten minutes ahead, so the first look, after a minute,
  // believes in the start and rings. In the first case the true start comes 90 seconds after the
  // beginning and must ring again, although the last look seemed to be later than that. In the
  // second it is still seven minutes away at the next look.
  test.each([
    ['tells of the true start', start - 90 * second, 2],
    ['tells of no start that is still to come', start - 9 * minute, 1],
  ])('%s to who took the time for later than it was', (_name, begin, times) => {
    at(begin);
    const onBell = listen();
    learn(Date.now() + 10 * minute);
    // The look comes after 60 seconds and its bell at most 22 later, so 85 are enough for one bell
    // and too few for a second look.
    pass(85 * second);
    expect(onBell).toHaveBeenCalledTimes(1);
    learn(Date.now());
    pass(90 * second);
    expect(onBell).toHaveBeenCalledTimes(times);
  });

  test('rings for nothing, however often two services disagree', () => {
    at(start + 30 * minute);
    const onBell = listen();
    // Thirty turns of 65 seconds, each with at least one look, move the time between 30 and about
    // 73 minutes after the start. It jumps by ten minutes again and again, but never across the
    // start or the finish.
    for (let turn = 0; turn < 30; turn += 1) {
      learn(Date.now() + (turn % 2) * 10 * minute);
      pass(65 * second);
    }
    expect(onBell).not.toHaveBeenCalled();
  });
});
