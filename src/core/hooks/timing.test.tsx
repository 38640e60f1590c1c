/*
 * Checks the hooks and helpers that depend on time, on the app's state or on the order of drawing
 * and events. Fake timers start from a fixed clock, and `advance` moves them while React and
 * pending promises keep up. `emitAppState` sends the app away and back. Both are shared by the
 * whole file, so they are put back after each case.
 */
import { act, renderHook } from '@testing-library/react';
import { emitAppState } from '@/platform/appState';
import { times } from '../times';
import { createEventEmitter } from './createEventEmitter';
import { useActivePolling } from './useActivePolling';
import { countDown, useCountDown } from './useCountDown';
import { useDebounceEffect } from './useDebounceEffect';
import { useEventByAppActiveAfterDuration } from './useEventByAppActiveAfterDuration';
import { useLatest } from './useLatest';
import { useShowPerformanceComponent } from './useShowPerformanceComponent';

/**
 * The async variant lets promises settle between timers, which polls need before they set their
 * next timer; `act` applies the state changes.
 */
const advance = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers({ now: 1_750_000_000_000 });
});
afterEach(() => {
  // The app state outlives a case; one that ended in the background would keep the next from
  // polling.
  emitAppState('active');
  jest.useRealTimers();
});

describe('useActivePolling', () => {
  it('waits from the end of one poll to the next, failures included', async () => {
    const poll = jest.fn(async () => {
      await new Promise((resolve) => setTimeout(resolve, 6000));
      throw new Error('offline');
    });
    const { unmount } = renderHook(() => useActivePolling(poll, 4000));
    // A poll takes 6000 ms and the rest 4000 ms, so the second is due at 10,000 ms, not at 4000.
    await advance(9999);
    expect(poll).toHaveBeenCalledTimes(1);
    await advance(1);
    expect(poll).toHaveBeenCalledTimes(2);
    unmount();
    // The second poll is still running at unmount; when it ends it must not set another timer.
    await advance(60_000);
    expect(poll).toHaveBeenCalledTimes(2);
  });

  it('rests in the background, polls at once on return, and starts anew with its key', async () => {
    const poll = jest.fn(async () => {});
    const { rerender } = renderHook(({ enabled, key }) => useActivePolling(poll, 4000, enabled, key), {
      initialProps: { enabled: true, key: 'a' },
    });
    // Lets the first poll end; while it ran, the return below would start no other.
    await advance(0);
    emitAppState('background');
    await advance(60_000);
    expect(poll).toHaveBeenCalledTimes(1);
    emitAppState('active');
    expect(poll).toHaveBeenCalledTimes(2);
    // The new key replaces the whole polling loop, so it asks at once although the poll before
    // hasn't settled yet.
    rerender({ enabled: true, key: 'b' });
    expect(poll).toHaveBeenCalledTimes(3);
    rerender({ enabled: false, key: 'b' });
    await advance(60_000);
    expect(poll).toHaveBeenCalledTimes(3);
  });

  it('starts no second poll when the app returns during one', async () => {
    const poll = jest.fn(() => new Promise((resolve) => setTimeout(resolve, 1000)));
    renderHook(() => useActivePolling(poll, 4000));
    emitAppState('background');
    emitAppState('active');
    // The poll ends at 1000 ms and the next follows 4000 ms later, at 5000; the return in between
    // changes nothing.
    await advance(4999);
    expect(poll).toHaveBeenCalledTimes(1);
    await advance(1);
    expect(poll).toHaveBeenCalledTimes(2);
  });
});

it('writes the time left', () => {
  const left = (ms: number) => countDown(new Date(Date.now() + ms));
  expect(left(times.day + times.hour + times.minute + times.second)).toBe('1 days 01:01:01');
  expect(left(1500)).toBe('00:00:01');
  expect(left(-5000)).toBe('00:00:00');
  // Without an end the text is fixed, and the format given isn't used.
  expect(countDown(null, () => 'never asked')).toBe('00:00:00');
});

it('counts down to zero and stops there', async () => {
  const onChange = jest.fn();
  const end = new Date(Date.now() + 2500);
  const { result } = renderHook(() => useCountDown(end, undefined, onChange));
  const labels = [result.current];
  for (let tick = 0; tick < 5; tick += 1) {
    await advance(1000);
    labels.push(result.current);
  }
  // From 2500 ms the ticks leave 1500, 500 and 0 ms; parts of a second are cut off, so 500 already
  // reads as zero.
  expect(labels).toEqual(['00:00:02', '00:00:01', '00:00:00', '00:00:00', '00:00:00', '00:00:00']);
  // Five seconds pass but only three calls come: the interval ends with the tick that reaches
  // zero.
  expect(onChange.mock.calls.map(([date]) => date.getTime())).toEqual([1500, 500, 0]);
});

it('runs a debounced effect once after the last change', async () => {
  const effect = jest.fn();
  const { rerender } = renderHook(({ text }) => useDebounceEffect(() => effect(text), [text], { duration: 400 }), {
    initialProps: { text: 'a' },
  });
  await advance(399);
  rerender({ text: 'ab' });
  await advance(399);
  // Drawing again with the same text doesn't restart the wait, so 399 + 1 ms are enough. The
  // effect for 'a' was dropped at 399 ms, just before its time.
  rerender({ text: 'ab' });
  await advance(1);
  expect(effect.mock.calls).toEqual([['ab']]);
});

it('tells of a return only after more than the given time', () => {
  const onEvent = jest.fn();
  renderHook(() => useEventByAppActiveAfterDuration({ duration: times.minute, onEvent }));
  emitAppState('background');
  // Moves the clock alone, without running timers. Exactly one minute is not yet more than the
  // duration.
  jest.setSystemTime(Date.now() + times.minute);
  emitAppState('active');
  expect(onEvent).not.toHaveBeenCalled();
  // 'inactive' counts as leaving just as 'background' does.
  emitAppState('inactive');
  jest.setSystemTime(Date.now() + times.minute + 1);
  emitAppState('active');
  expect(onEvent).toHaveBeenCalledTimes(1);
});

it('shows the latest committed values, not those being drawn', () => {
  const seen: string[] = [];
  const { result, rerender } = renderHook(
    ({ text }) => {
      const latest = useLatest({ text });
      seen.push(latest.text);
      return latest;
    },
    { initialProps: { text: 'a' } },
  );
  const view = result.current;
  rerender({ text: 'b' });
  expect(result.current).toBe(view);
  // The second drawing still reads 'a', since the new value is taken over only at the commit; the
  // spread below then finds 'b'.
  expect(seen).toEqual(['a', 'a']);
  expect({ ...view }).toEqual({ text: 'b' });
  expect(Object.hasOwn(view, 'other')).toBe(false);
  expect(() => Object.assign(view, { text: 'c' })).toThrow();
});

it('calls the listeners that were there when an emit began', () => {
  const emitter = createEventEmitter<number>();
  const calls: string[] = [];
  emitter.addListener((value) => {
    calls.push(`first ${value}`);
    // The removal comes during the first emit, which still reaches the second listener; the next
    // emit no longer does.
    second.remove();
  });
  const second = emitter.addListener((value) => calls.push(`second ${value}`));
  emitter.emit(1);
  emitter.emit(2);
  expect(calls).toEqual(['first 1', 'second 1', 'first 2']);
});

it('puts content off for some frames, again after every load', async () => {
  const frame = () => act(() => jest.advanceTimersToNextFrame());
  const { result, rerender } = renderHook((options) => useShowPerformanceComponent(options).show, {
    initialProps: { interactions: 2, loading: false, enabled: true },
  });
  const seen = [result.current];
  await frame();
  seen.push(result.current);
  await frame();
  seen.push(result.current);
  rerender({ interactions: 2, loading: true, enabled: true });
  seen.push(result.current);
  // With no frames to wait for, the content shows in the same drawing that ends the load.
  rerender({ interactions: 0, loading: false, enabled: true });
  seen.push(result.current);
  // When not enabled nothing is put off, not even during a load; enabling it again hides the
  // content at once.
  rerender({ interactions: 9, loading: true, enabled: false });
  seen.push(result.current);
  rerender({ interactions: 9, loading: true, enabled: true });
  seen.push(result.current);
  expect(seen).toEqual([false, false, true, false, true, true, false]);
});
