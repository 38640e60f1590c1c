/*
 * Presses the switch once under fake timers for each kind of answer its owner can give, checks on
 * which side the knob comes to rest, then presses again to show that it takes presses once more.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Switch } from './Switch';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const control = () => screen.getByRole('switch');
/**
 * The first digits of the knob's transform: 2 when it is off, 24 when it is on.
 */
const position = () => /translateX\((\d+)/.exec(control().innerHTML)?.[1];

test.each([
  ['a refused promise', () => Promise.reject(new Error('offline')), '2'],
  ['false', () => false, '2'],
  ['a promise of false', async () => false, '2'],
  [
    'an error',
    () => {
      throw new Error('broken handler');
    },
    '2',
  ],
  ['true', () => true, '24'],
  ['nothing', () => undefined, '24'],
])('an owner that answers with %s', async (_, answer, expected) => {
  const onChange = jest.fn<boolean | undefined | Promise<boolean>, [boolean]>(answer);
  render(<Switch checked={false} onChange={onChange} />);
  fireEvent.click(control());
  await pass(250);
  expect(onChange.mock.calls).toEqual([[true]]);
  expect(position()).toBe(expected);
  fireEvent.click(control());
  expect(onChange).toHaveBeenCalledTimes(2);
});
