/*
 * Checks the hooks and the counter by which sections appear in order, using rerenders with other
 * flags and keys and fake timers.
 */
import { act, renderHook } from '@testing-library/react';
import { countLeading, REVEAL_PATIENCE, useIsOverdue, useSettled } from './reveal';

test('a step stays settled until its key changes', () => {
  const { result, rerender } = renderHook(({ isBusy, key }) => useSettled(isBusy, key), {
    initialProps: { isBusy: true, key: 'a' },
  });
  const seen = [result.current];
  const steps: [boolean, string][] = [
    [false, 'a'],
    [true, 'a'],
    [true, 'b'],
    [false, 'b'],
  ];
  // Being busy again under key a changes nothing, while key b starts over at false until it is
  // idle once.
  for (const [isBusy, key] of steps) {
    rerender({ isBusy, key });
    seen.push(result.current);
  }
  expect(seen).toEqual([false, true, true, false, true]);
});

test('patience ends once for each key', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook((key) => useIsOverdue(key), { initialProps: 'a' });
  act(() => jest.advanceTimersByTime(REVEAL_PATIENCE - 1));
  expect(result.current).toBe(false);
  act(() => jest.advanceTimersByTime(1));
  expect(result.current).toBe(true);
  // The hook remembers which key ran out, so with b it is false in the very same render.
  rerender('b');
  expect(result.current).toBe(false);
  jest.useRealTimers();
});

test('a step that waits holds back those after it', () => {
  expect([[], [false, true], [true, false, true], [true, true]].map(countLeading)).toEqual([0, 0, 1, 2]);
});
