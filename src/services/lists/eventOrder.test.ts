/*
 * Sorts events with two missing starts among them; these compare as equal, so ids 1 and 4 keep
 * their order at the end.
 */
import { byLatest, bySoonest } from './eventOrder';

test('an event without a start stands last, in both orders, and disorders nothing', () => {
  const events = [3, NaN, 1, 4, NaN, 2].map((start_at, id) => ({ id, start_at }));
  expect(events.toSorted(bySoonest).map(({ id }) => id)).toEqual([2, 5, 0, 3, 1, 4]);
  expect(events.toSorted(byLatest).map(({ id }) => id)).toEqual([3, 0, 5, 2, 1, 4]);
});
