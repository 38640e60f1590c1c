/*
 * Slides 50 rows past onceRowsRest with fake timers, five on screen at a time, and checks which of
 * them begin and end.
 */
import { onceRowsRest } from './onceRowsRest';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('rows that fly past begin nothing, those still there when the sliding rests do', () => {
  const begun: number[] = [];
  const ended: number[] = [];
  const onScreen: (() => void)[] = [];
  const slideIn = (row: number) => {
    if (onScreen.length === 5) onScreen.shift()?.();
    const begin = () => {
      begun.push(row);
      return () => void ended.push(row);
    };
    onScreen.push(onceRowsRest(begin));
  };
  for (let row = 0; row < 50; row += 1) {
    slideIn(row);
    // 75 ms is less than the rest of 300 ms, so each row restarts the wait.
    jest.advanceTimersByTime(75);
  }
  expect(begun).toEqual([]);
  jest.advanceTimersByTime(500);
  expect(begun).toEqual([45, 46, 47, 48, 49]);
  slideIn(50);
  expect(ended).toEqual([45]);
});
