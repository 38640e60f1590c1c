/*
 * Checks that the box follows the `checked` prop and not the press, both for a choice taken away
 * and for a vote that is refused.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Vote } from './Vote';

const box = () => screen.getByTestId('vote_checkbox');
/**
 * The fill is recognised by the opacity of an element two levels inside the box.
 */
const isFilled = () => getComputedStyle(box().firstElementChild!.firstElementChild!).opacity === '1';
/**
 * Lets a second of fake time pass, with pending promises, so that state and animation settle
 * before the check.
 */
const rest = () => act(() => jest.advanceTimersByTimeAsync(1000));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the box shows the vote that counts, whatever is pressed', async () => {
  const onChecked = jest.fn(async () => false);
  const draw = (checked: boolean) => <Vote title="By knockout" count={50} userVote {...{ checked, onChecked }} />;
  const { rerender } = render(draw(true));
  fireEvent.click(box());
  await rest();
  expect(isFilled()).toBe(true);

  // An earlier vote for another option turns up.
  onChecked.mockClear();
  // Losing the choice from outside must empty the box without casting a vote.
  rerender(draw(false));
  await rest();
  expect([isFilled(), onChecked.mock.calls.length]).toEqual([false, 0]);

  // onChecked answers false, so the box must be empty again after exactly one attempt.
  fireEvent.click(box());
  await rest();
  expect([isFilled(), onChecked.mock.calls.length]).toEqual([false, 1]);
});
