/*
 * Checks how two copies of one scorecard are joined, and when a store counts as having the result.
 * Incomplete copies must not wipe out names or event details, whichever side they come from, and a
 * store is written to again only if it lacks something.
 */
import { readScorecard, type UserScorecard } from '../scorecardRecord';
import { isSaved, joinScorecards } from './joinScorecards';

const side = (boxer_name: string, boxer_id: number, points: number) => ({
  boxer_name,
  boxer_id,
  profile_img: `https://a.example/${boxer_id}.jpg`,
  total_score: points,
  round_score: { round_1: points },
});
const whole = readScorecard({
  event_id: 7,
  event_title: 'Lee vs. Moreno',
  event_date: 5,
  saved_at: 10,
  boxers: { boxer_1: side('Lee', 1, 10), boxer_2: side('Moreno', 2, 9) },
})!;

/**
 * Points without names or ids, and turned around: 8 to 10 where the whole copy has 10 to 9.
 */
const nameless = {
  boxer_1: { total_score: 8, round_score: { round_1: 8 } },
  boxer_2: { total_score: 10, round_score: { round_1: 10 } },
};

// The number is what Lee keeps for round 1: 10 when the poor copy has no rounds, 8 when it was
// saved later, at 20 instead of 10.
test.each<[string, object, number]>([
  ['without its boxers', { saved_at: 10 }, 10],
  ['saved later, without their names', { saved_at: 20, boxers: nameless }, 8],
])('a copy %s makes no other poorer', (_name, fields, points) => {
  const poor = readScorecard({ event_id: 7, ...fields })!;
  // Joined both ways, since the order of the arguments must not decide.
  for (const joined of [joinScorecards(whole, poor), joinScorecards(poor, whole)]) {
    expect(joined).toMatchObject<Partial<UserScorecard>>({ event_title: 'Lee vs. Moreno', event_date: 5 });
    expect(joined.boxers.boxer_1).toMatchObject({ ...side('Lee', 1, points), round_score: { round_1: points } });
    expect(joined.boxers.boxer_2).toMatchObject({ boxer_name: 'Moreno', boxer_id: 2 });
    // A store that has it needs no other write.
    expect(joinScorecards(joined, poor)).toBe(joined);
    expect(isSaved(poor, joined)).toBe(true);
  }
});

test('a store that lacks a round, or has an earlier save, is sent the scorecard', () => {
  const scored = (round_score: object, saved_at?: number) =>
    readScorecard({ event_id: 7, saved_at, boxers: { boxer_1: { round_score }, boxer_2: { round_score } } })!;
  const latest = scored({ round_1: 10, round_2: 9 }, 20);
  const copies = [
    scored({ round_1: 10 }, 20),
    scored({ round_1: 10, round_2: 9 }, 10),
    scored({ round_1: 10, round_2: 9 }),
  ];
  // The first copy lacks round 2 and the second was saved at 10, before 20. The third has the same
  // rounds but no time, which alone calls for no write.
  expect(copies.map((copy) => isSaved(copy, latest))).toEqual([false, false, true]);
});
