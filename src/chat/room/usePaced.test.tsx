import { act, renderHook } from '@testing-library/react';
import { usePaced } from './usePaced';

const keyOf = (item: string) => item;
const isOwn = (item: string) => item.startsWith('own');
const texts = (count: number) => Array.from({ length: count }, (_, index) => `m${index}`);

test('many messages at once come a few at a time, the own one and a whole night at once', () => {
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
  expect(shows(texts(12))).toBe(12);
  expect(shows(texts(17))).toBe(14);
  pass(100);
  expect(result.current).toHaveLength(16);
  expect(shows([...texts(25), 'own'])).toBe(26);
  expect(shows([...texts(25), 'own', 'a', 'b', 'c'])).toBe(28);
  pass(1000);
  expect(result.current).toHaveLength(29);
  expect(shows(texts(100))).toBe(100);
  jest.useRealTimers();
});
