/*
 * Checks the pure rule for giving and taking back a star, with the clock passed in as a fixed NOW.
 * change() runs it for boxer '7' and boils the outcome down to a word, the stars left and the
 * boxer's new count.
 */
import type { UserPublic } from '@/core/shared/userState';
import { hour } from '@/core/times';
import { changeStar } from './changeStar';

const NOW = Date.parse('2027-01-01T12:00:00.000Z');
/**
 * The age is in milliseconds before NOW.
 */
const star = (boxerId: string, age = 0) => ({ boxerId, votedAt: new Date(NOW - age).toISOString() });
/**
 * Stars for boxers other than '7', which only use up the fan's supply.
 */
const others = (count: number) => Array.from({ length: count }, (_, index) => star(`other ${index}`));

const change = (fan?: UserPublic, count?: unknown, onlyGive?: boolean) => {
  const { result, changes } = changeStar({ boxerId: '7', fan, count, now: NOW, onlyGive });
  const said = result.ok ? (result.voted ? 'given' : 'taken back') : result.reason;
  // A refusal yields the reason alone, so these rows also prove that no changes came with it.
  return changes ? [said, changes.fanStarsAvailable, changes.count] : [said];
};

// Without a stored number the supply is three less the stars given, and never below 0: two given
// leave one, and five leave none. A stored number wins over that, so 1 still allows a star after
// five, while null and -2 count as 0. Exactly one hour is still fresh, a millisecond more is not,
// and a missing time compares as NaN and so is old.
it.each<[string, UserPublic | undefined, unknown, unknown[]]>([
  ['the first star of a new fan', undefined, undefined, ['given', 2, 1]],
  ['two given, none counted', { votedBoxers: others(2) }, 4, ['given', 0, 5]],
  ['three given, none counted', { votedBoxers: others(3) }, 4, ['limit_reached']],
  ['five given, none counted', { votedBoxers: others(5) }, 4, ['limit_reached']],
  ['the last one left', { fanStarsAvailable: 1, votedBoxers: others(5) }, 4, ['given', 0, 5]],
  ['none left', { fanStarsAvailable: 0 }, 4, ['limit_reached']],
  ['fewer than none left', { fanStarsAvailable: -2 }, 4, ['limit_reached']],
  ['a count that is null', { fanStarsAvailable: null as never }, 4, ['limit_reached']],
  ['an hour old', { fanStarsAvailable: 0, votedBoxers: [star('7', hour)] }, 4, ['taken back', 1, 3]],
  ['older than an hour', { fanStarsAvailable: 2, votedBoxers: [star('7', hour + 1)] }, 4, ['permanent']],
  ['of unknown age', { votedBoxers: [{ boxerId: '7' } as never] }, 4, ['permanent']],
  ['taken back from nobody', { fanStarsAvailable: 2, votedBoxers: [star('7')] }, 0, ['taken back', 3, 0]],
  ['a boxer whose id begins alike', { votedBoxers: [star('77')] }, 4, ['given', 1, 5]],
])('a star: %s', (_name, fan, count, expected) => {
  expect(change(fan, count)).toEqual(expected);
});

it('leaves a star that was given before where it is', () => {
  expect(change({ votedBoxers: [star('7')] }, 4, true)).toEqual(['already_given']);
  // After two hours the reason is still 'already_given', not 'permanent', because onlyGive is
  // looked at before the age.
  expect(change({ votedBoxers: [star('7', 2 * hour)] }, 4, true)).toEqual(['already_given']);
});

it('keeps the other stars in their order', () => {
  const fan = { votedBoxers: [star('1'), star('7'), star('2')] };
  const after = (boxerId: string) =>
    changeStar({ boxerId, fan, now: NOW }).changes?.votedBoxers.map((given) => given.boxerId);
  // Taking back '7' closes the gap without moving its neighbours, and a new star goes to the end.
  expect(after('7')).toEqual(['1', '2']);
  expect(changeStar({ boxerId: '3', fan: { votedBoxers: [star('1')] }, now: NOW }).changes?.votedBoxers).toEqual([
    star('1'),
    star('3'),
  ]);
});
