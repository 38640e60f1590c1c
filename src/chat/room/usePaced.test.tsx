/*
 * Walks one hook through a growing list with fake timers and counts the rows shown after each
 * step.
 */
import { act, renderHook } from '@testing-library/react';
import { usePaced } from './usePaced';

const keyOf = (item: string) => item;
const isOwn = (item: string) => item.startsWith('own');
const texts = (count: number) => Array.from({ length: count }, (_, index) => `m${index}`);

test('many messages at once come one after the other, the own one and a whole night at once', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook(({ items }) => usePaced(items, keyOf, isOwn), {
    initialProps: { items: texts(10) },
  });
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
  const shows = (items: string[]) => {
    rerender({ items });
    return result.current.length;
  };
  expect(result.current).toHaveLength(10);
  expect(shows(texts(11))).toBe(11);
  // Of six waiting messages one shows at once, 11 to 12; the next needs the timer.
  expect(shows(texts(17))).toBe(12);
  pass(100);
  expect(result.current).toHaveLength(13);
  expect(shows([...texts(25), 'own'])).toBe(26);
  expect(shows([...texts(25), 'own', 'a', 'b', 'c'])).toBe(27);
  // Two separate passes, as the next timer is set only after the render that act flushes.
  pass(100);
  pass(100);
  expect(result.current).toHaveLength(29);
  // The last one shown, 'c', isn't in this list, so there is no place to go on from and all 100
  // show.
  expect(shows(texts(100))).toBe(100);
  jest.useRealTimers();
});
