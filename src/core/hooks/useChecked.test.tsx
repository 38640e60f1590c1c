/*
 * Checks how `useChecked` moves between an animation, the owner's answer and the confirmed number.
 * `setUp` replaces the animations with ones that last until `finish` ends them or a newer one
 * stops them, and records each target and each confirmed end. A case calls `changeValue` or
 * rerenders with another `value`, runs `finish`, and then compares the promise, the targets and
 * `checked`. `finish` has to come before awaiting a change that animates, as its promise would
 * otherwise stay open.
 */
import { act, renderHook } from '@testing-library/react';
import type { Animated } from 'react-native';
import { useChecked } from './useChecked';

/** Animations that end when the test says so, or when a newer one stops them. */
function setUp(onChange: (target: number) => unknown, value = 0) {
  let running: { target: number; end: (finished: boolean) => void } | undefined;
  const targets: number[] = [];
  const ended: number[] = [];
  const onAnimated = (target: number, animValue: Animated.Value) => {
    // Stopping reports `finished: false` to the running animation, which is how an overtaken
    // change learns of it.
    animValue.stopAnimation = () => running?.end(false);
    return {
      start(callback: (result: { finished: boolean }) => void) {
        targets.push(target);
        const end = (finished: boolean) => {
          // Cleared before the callback, which may start the next animation; clearing afterwards
          // would lose that one.
          running = undefined;
          callback({ finished });
        };
        running = { target, end };
      },
    } as Animated.CompositeAnimation;
  };
  const { result, rerender } = renderHook(
    (props) => useChecked({ ...props, onAnimated, onChange, onChangeEnd: (final) => ended.push(final) }),
    { initialProps: { value } },
  );
  const finish = async () => {
    // Each round ends one animation and lets the owner's answer start another. The limit of 20
    // turns an endless back and forth into a `false` instead of a hanging test.
    for (let rounds = 0; running && rounds < 20; rounds += 1) await act(async () => running?.end(true));
    return running === undefined;
  };
  return { result, rerender, finish, targets, ended };
}

it('confirms a change once its animation has ended', async () => {
  const onChange = jest.fn();
  const { result, finish, ended } = setUp(onChange);
  // Asking for the number already shown resolves to false, with no animation to wait for.
  expect(await result.current.changeValue(0)).toBe(false);
  const change = result.current.changeValue(1);
  expect(result.current.checked).toBe(0);
  await finish();
  expect(await change).toBe(true);
  expect([result.current.checked, ended]).toEqual([1, [1]]);
});

it('asks only about the last of two quick taps', async () => {
  const onChange = jest.fn();
  const { result, finish } = setUp(onChange);
  const first = result.current.changeValue(1);
  void result.current.changeValue(0);
  await finish();
  expect(await first).toBe(false);
  // The first tap was stopped before its end, so the owner never hears of 1.
  expect(onChange.mock.calls).toEqual([[0]]);
});

it('goes where the owner sends it', async () => {
  const onChange = jest.fn(() => 3);
  const { result, finish, targets, ended } = setUp(onChange);
  const change = result.current.changeValue(5);
  await finish();
  expect(await change).toBe(true);
  // The owner answers 5 with 3, so a second animation goes there; asked about 3 it answers 3
  // again, and that settles it.
  expect([targets, onChange.mock.calls, ended, result.current.checked]).toEqual([[5, 3], [[5], [3]], [3, 3], 3]);
});

it('ends where it began, and ends, when the owner refuses everything', async () => {
  const onChange = jest.fn(() => Promise.reject(new Error('No')));
  const { result, rerender, finish, targets } = setUp(onChange, 2);
  const change = result.current.changeValue(4);
  expect(await finish()).toBe(true);
  expect(await change).toBe(false);
  expect([targets, result.current.checked]).toEqual([[4, 2], 2]);

  // Also when the change before was never confirmed.
  void result.current.changeValue(1);
  // This overtakes the change to 1, which nobody agreed to, so the way back leads to 2 and not to
  // 1.
  void result.current.changeValue(5);
  expect(await finish()).toBe(true);
  expect([targets.at(-1), result.current.checked]).toEqual([2, 2]);
  // A number from the owner takes the same way as a tap, and is refused here too.
  rerender({ value: 3 });
  expect(await finish()).toBe(true);
  expect([targets.at(-1), result.current.checked]).toEqual([2, 2]);
});

it('ends where it began when the number it was sent to is refused', async () => {
  const onChange = jest.fn((target: number) => (target === 5 ? 3 : Promise.reject(new Error('Offline'))));
  const { result, finish, targets } = setUp(onChange, 1);
  const change = result.current.changeValue(5);
  expect(await finish()).toBe(true);
  expect(await change).toBe(false);
  // 3 was only a stop on the way: once it is refused, the control returns to the last confirmed
  // number, 1.
  expect([targets, result.current.checked]).toEqual([[5, 3, 1], 1]);
});

it('keeps the newer choice when an older one is refused late', async () => {
  let refuse = (_error: Error) => {};
  // The answer about 1 stays open until the test calls `refuse`; 2 is accepted at once.
  const onChange = jest.fn((target) => (target === 1 ? new Promise((_, reject) => (refuse = reject)) : undefined));
  const { result, finish } = setUp(onChange);
  const first = result.current.changeValue(1);
  await finish();
  void result.current.changeValue(2);
  await finish();
  refuse(new Error('Too late'));
  expect(await first).toBe(false);
  // The late refusal fails its own change only, and doesn't send the control back to 0.
  expect([await finish(), result.current.checked]).toEqual([true, 2]);
});

it('follows its owner', async () => {
  const onChange = jest.fn();
  const { result, rerender, finish } = setUp(onChange);
  rerender({ value: 1 });
  await finish();
  // The owner is asked about its own number as well.
  expect([result.current.checked, onChange.mock.calls]).toEqual([1, [[1]]]);
});
