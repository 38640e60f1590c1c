/*
 * Checks with fake timers that two mounted lists read their time from one interval, which outlives
 * the first unmount but not the second.
 */
import { act, render, screen } from '@testing-library/react';
import { useContext } from 'react';
import { BlockListContext, BlockListProvider } from './clock';

const Time = () => <>{useContext(BlockListContext).time}</>;

test('lists share one clock, which stops with the last of them', () => {
  jest.useFakeTimers({ now: 1000 });
  const List = () => (
    <BlockListProvider>
      <Time />
    </BlockListProvider>
  );
  const first = render(<List />);
  const second = render(<List />);
  expect(jest.getTimerCount()).toBe(1);
  // One 30-second tick takes both lists from 1000 to 31000.
  act(() => jest.advanceTimersByTime(30_000));
  expect(screen.getAllByText('31000')).toHaveLength(2);
  first.unmount();
  expect(jest.getTimerCount()).toBe(1);
  second.unmount();
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
