/*
 * Clicks a `ButtonTitle` to check the press handling of the `Button` beneath it: one action at a
 * time, a lock that opens again whatever the handler gives, failures that get logged, and no
 * action while disabled.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { crashlytics } from '@/platform/crashlytics';
import { ButtonTitle } from './ButtonTitle';

const press = () => fireEvent.click(screen.getByRole('button'));
/**
 * An empty async `act` lets settled promises run their callbacks, and React its updates, before
 * the next step.
 */
const settle = () => act(async () => {});

test('a press waits for the action of the press before', async () => {
  // Keeps the promise pending until the test calls it, so the second and third press both meet a
  // running action.
  let finish!: () => void;
  const onPress = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)));
  render(<ButtonTitle title="Save" onPress={onPress} />);
  press();
  press();
  await settle();
  press();
  expect(onPress).toHaveBeenCalledTimes(1);
  finish();
  await settle();
  press();
  expect(onPress).toHaveBeenCalledTimes(2);
});

test.each([
  ['a value', () => 1],
  ['nothing', undefined],
  ['a rejected promise', () => Promise.reject(new Error('offline'))],
  [
    'an error',
    () => {
      throw new Error('broken handler');
    },
  ],
])('a handler that gives %s leaves the button ready', async (_, result) => {
  // Called without an implementation, as in the `nothing` case, the mock returns undefined.
  const onPress = jest.fn<unknown, []>(result);
  render(<ButtonTitle title="Save" onPress={onPress} />);
  press();
  await settle();
  press();
  await settle();
  expect(onPress).toHaveBeenCalledTimes(2);
});

test.each([
  [
    'at once',
    () => {
      throw new Error('broken at once');
    },
  ],
  ['later', () => Promise.reject(new Error('broken later'))],
])('a press that fails %s is reported', async (when, onPress) => {
  render(<ButtonTitle title="Save" onPress={onPress} />);
  press();
  await settle();
  // The newest entry is the one this press has just logged.
  expect(crashlytics.entries().at(-1)?.text).toContain(`broken ${when}`);
});

test('a disabled button takes no press', () => {
  const onPress = jest.fn();
  render(<ButtonTitle title="Save" disabled onPress={onPress} />);
  press();
  expect(onPress).not.toHaveBeenCalled();
});
