/*
 * Drives the title switch through an owner that keeps `checked` in its own state, to pin down when
 * each action reports a press. The left edge of the indicator, a percentage, tells which title it
 * stands under: of three titles, index 1 is at 33.3 and index 2 at 66.6. Time is fake, so a
 * movement of 60 ms ends only when a test lets it pass.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { SwitchTitles } from './SwitchTitles';
import type { SwitchTitlesProps } from './SwitchTitles';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (title: string) => fireEvent.click(screen.getByRole('button', { name: title }));
const indicator = () => (screen.getByTestId('switch_titles').firstElementChild as HTMLElement).style.left;

function Owner({ onChange, ...props }: Partial<SwitchTitlesProps>) {
  const [checked, setChecked] = useState(0);
  return (
    <SwitchTitles
      titles={['A', 'B', 'C']}
      duration={60}
      {...props}
      checked={checked}
      onChange={async (index) => {
        const answer = await onChange?.(index);
        // Without an answer the owner accepts the index that it was asked for.
        setChecked(answer ?? index);
        return answer;
      }}
    />
  );
}

test('"after" reports the last title pressed, when the indicator has arrived', async () => {
  const onChange = jest.fn();
  const onPress = jest.fn();
  render(<Owner onChange={onChange} onPress={onPress} />);
  press('B');
  await pass(20);
  // After 20 of its 60 ms the movement to B is replaced, so B is never reported.
  press('C');
  await pass(20);
  expect(onChange).not.toHaveBeenCalled();
  await pass(150);
  expect(onChange.mock.calls).toEqual([[2]]);
  expect(indicator()).toMatch(/^66\.6/);

  // C is now selected and at rest, so this press goes to `onPress`.
  press('C');
  await pass(0);
  expect(onPress.mock.calls).toEqual([[2]]);
  expect(onChange).toHaveBeenCalledTimes(1);
});

test('"before" reports at once, takes no press until it is answered, and goes where the answer says', async () => {
  let answer!: (index: number) => void;
  const onChange = jest.fn(() => new Promise<number>((resolve) => (answer = resolve)));
  render(<Owner action="before" onChange={onChange} />);
  press('C');
  expect(onChange.mock.calls).toEqual([[2]]);
  press('B');
  await pass(150);
  expect(indicator()).toMatch(/^66\.6/);
  answer(1);
  await pass(150);
  expect(onChange).toHaveBeenCalledTimes(1);
  expect(indicator()).toMatch(/^33\.3/);
  press('A');
  expect(onChange).toHaveBeenCalledTimes(2);
});
