/*
 * Checks the functions that keep a room's message list, with plain arrays and no store. Messages
 * are made by a small helper, and single letters stand for their ids, so each case can be followed
 * by its numbers.
 */
import { addMessages, byNewest, cutOff, type ListedMessage, shrinkGap, takeNewest, UNLISTED } from './messageList';

/**
 * Text and id are the same, and both times are equal unless `fields` overrides one of them, as for
 * a phone whose clock is wrong.
 */
const message = (id: string, listedAt: number, fields: Partial<ListedMessage> = {}): ListedMessage => ({
  id,
  uid: 'mia',
  message: id,
  created_at: listedAt,
  listedAt,
  ...fields,
});
/**
 * Sorted by id, so these comparisons tell which messages are there and not in what order.
 */
const ids = (messages: { id: string }[]) => messages.map(({ id }) => id).sort();
const next = { cursor: 'older' };

// At equal times the greater id comes first. Reversing the input shows that ties don't depend on
// the order in which messages arrived.
test('everybody sees messages of one moment in the same order', () => {
  const messages = [message('a', 1), message('c', 1), message('b', 2), message('b', 1)];
  const sorted = (list: ListedMessage[]) => [...list].sort(byNewest).map(({ id, created_at }) => `${created_at}${id}`);
  expect(sorted(messages)).toEqual(['2b', '1c', '1b', '1a']);
  expect(sorted(messages.reverse())).toEqual(['2b', '1c', '1b', '1a']);
});

describe('the newest page', () => {
  const known = [message('d', 4), message('c', 3), message('b', 2), message('a', 1)];

  // In the first case the page reaches down to 2, so `c` at 3 should be in it and goes, while `a`
  // at 1 lies below and stays. In the second it ends at 3, and `c` stays because the page may have
  // been cut within that moment. Without a next place the page has no lower end, so what it lacks
  // goes.
  test.each([
    ['removes what it should hold and doesn’t', [message('d', 4), message('b', 2)], next, ['a', 'b', 'd']],
    ['keeps all of the moment at which it ends', [message('d', 4), message('x', 3)], next, ['a', 'b', 'c', 'd', 'x']],
    ['is the whole room when nothing is before it', [message('d', 4)], undefined, ['d']],
    ['clears an empty room', [], undefined, []],
  ])('%s', (_name, messages, place, expected) => {
    const taken = takeNewest(known, { messages, next: place });
    expect(ids(taken.messages)).toEqual(expected);
    expect(taken.gap).toBeUndefined();
  });

  // The page ends at 4 by the store's order, so `c` at 3 is below it. Measured by `created_at` it
  // would reach down to 1, and `c` would be taken for deleted.
  test('takes nothing away for a clock that is slow', () => {
    const slow = message('late', 5, { created_at: 1 });
    expect(ids(takeNewest(known, { messages: [slow, message('d', 4)], next }).messages)).toContain('c');
  });

  // Even a page that is the whole room ends at `UNLISTED`, and a message placed exactly there is
  // kept.
  test('leaves alone what only the other store has', () => {
    const other = message('old', UNLISTED, { created_at: 0 });
    expect(ids(takeNewest([...known, other], { messages: [message('d', 4)] }).messages)).toEqual(['d', 'old']);
  });

  // The page ends at 8 and the newest known message is at 4, so something may lie between. A
  // further page ending at 7 leaves the gap open; one that reaches 4 closes it.
  test('tells of messages between it and those known, until they are loaded', () => {
    const { gap } = takeNewest(known, { messages: [message('z', 9), message('y', 8)], next });
    expect(gap).toEqual({ next, until: 4 });
    const further = { cursor: 'further' };
    expect(shrinkGap(gap!, { messages: [message('x', 7)], next: further })).toEqual({ next: further, until: 4 });
    expect(shrinkGap(gap!, { messages: [message('e', 5), message('d', 4)], next: further })).toBeUndefined();
    expect(takeNewest([], { messages: [message('z', 9)], next }).gap).toBeUndefined();
  });
});

// The same object must come back for `a`, although it arrived without its reports. A new like
// count makes `b` a changed record.
test('a message that came again unchanged stays the same record, with who reported it', () => {
  const [a, b] = [message('a', 1, { reportedBy: { mia: true } }), message('b', 2)];
  const added = addMessages([a, b], [message('a', 1), message('b', 2, { likeCount: 1 })]);
  expect(added[0]).toBe(a);
  expect(added[1]).toMatchObject({ likeCount: 1 });
});

// From mark 2 there are two messages, which isn't more than the 2 allowed, so nothing is cut. From
// mark 1 there are three, and the cut leaves out the unlisted one.
test('only what came since the mark counts for a cut, not what somebody reads further up', () => {
  const known = [message('c', 3), message('b', 2), message('a', 1), message('old', UNLISTED)];
  expect(cutOff(known, { from: 2, next }, 2)).toBeUndefined();
  expect(cutOff(known, { from: 1, next }, 2)?.map(({ id }) => id)).toEqual(['c', 'b', 'a']);
});
