/*
 * Checks the scoring through the real store: a scorecard is applied, steps are pressed through
 * useScoreUpdater, and what would be displayed is read back. Further tests cover the limits that
 * readScorecard sets, the names found in a title, and how newScorecard and withPoints together
 * build a scorecard. The tests that look at points share one card key, so each starts with
 * applyScorecardData, which replaces what the one before left.
 */
import { act, renderHook } from '@testing-library/react';
import type { BoxerEvent, FightEvent } from '@/services/records';
import { store } from '@/core/store';
import { sampleEvent } from '@/testing/sampleEvent';
import { readScorecard } from '../scorecardRecord';
import {
  activatedRowsCount,
  displayLeftBoxerValuesState,
  displayRightBoxerValuesState,
  firstBoxerScoreState,
  secondBoxerScoreState,
} from '../state';
import { newScorecard, namesInTitle } from './newScorecard';
import { applyScorecardData, useScoreUpdater, withPoints } from './scorecardPoints';

const card = 'mia 1';

/** Round 3 as it is shown, both totals and the scored rounds. */
const shown = () => ({
  round: [displayLeftBoxerValuesState, displayRightBoxerValuesState].map((values) => store.get(values(card))[2]),
  totals: [firstBoxerScoreState, secondBoxerScoreState].map((total) => store.get(total(card))),
  rounds: store.get(activatedRowsCount(card)),
});

/**
 * Each list starts at round 1; rounds beyond its end get no points and so count as unscored.
 */
const stored = (left: number[], right: number[]) => {
  const side = (values: number[]) => ({
    round_score: Object.fromEntries(values.map((value, round) => [`round_${round + 1}`, value])),
  });
  return readScorecard({ event_id: 1, boxers: { boxer_1: side(left), boxer_2: side(right) } })!;
};

/** Steps of the left and the right boxer in round 3. */
type Presses = { left?: number[]; right?: number[] };
/**
 * Twelve rounds of 12 would add up to 144; the case that uses them expects totals of 120, while
 * the round itself still shows 12.
 */
const FULL = Array.from({ length: 12 }, () => 12);

// In 'a press on it' round 1 is stored as 9 to 10, and the minus on the unscored round 3 starts
// from 10 to 10, which makes 18 to 20 over two rounds. In 'one side only' round 3 counts as scored
// because one side has points, so the other shows its 0 and not the 10 of an untouched round.
test.each<[string, ReturnType<typeof stored> | null, Presses, ReturnType<typeof shown>]>([
  ['a new one', null, {}, { round: [10, 10], totals: [0, 0], rounds: 0 }],
  ['the first minus', null, { left: [-1] }, { round: [9, 10], totals: [9, 10], rounds: 1 }],
  ['two quick ones', null, { left: [-1, -1] }, { round: [8, 10], totals: [8, 10], rounds: 1 }],
  ['no end of them', null, { right: [-1, -1, -1, -1, -1, -1] }, { round: [10, 6], totals: [10, 6], rounds: 1 }],
  ['a plus at the top', null, { left: [1] }, { round: [10, 10], totals: [10, 10], rounds: 1 }],
  ['a stored round', stored([9, 10, 9], [10, 9, 10]), {}, { round: [9, 10], totals: [28, 29], rounds: 3 }],
  ['an unscored one', stored([9, 10], [10, 9]), {}, { round: [10, 10], totals: [19, 19], rounds: 2 }],
  ['a press on it', stored([9], [10]), { left: [-1] }, { round: [9, 10], totals: [18, 20], rounds: 2 }],
  ['one side only', stored([0, 0, 10], []), {}, { round: [10, 0], totals: [10, 0], rounds: 1 }],
  ['too many points', stored(FULL, FULL), {}, { round: [12, 12], totals: [120, 120], rounds: 12 }],
])('%s', (_name, scorecard, { left = [], right = [] }, expected) => {
  applyScorecardData(card, scorecard);
  const { result } = renderHook(() => useScoreUpdater(card));
  act(() => {
    // No render comes between the steps of one act, yet two quick ones reach 8, because press
    // takes the values from the store. Index 2 is round 3.
    for (const step of left) result.current.updateLeftBoxerValue(2, step as 1);
    for (const step of right) result.current.updateRightBoxerValue(2, step as 1);
  });
  expect(shown()).toEqual(expected);
});

test('a fan’s scorecard keeps to its place, whatever its owner wrote', () => {
  // Numbers out of range are expected to become 0, not the nearest limit, while the 9 beside them
  // stays.
  const boxer_1 = { boxer_name: 'A\n\nsh', total_score: 1e100, round_score: { round_1: 1e100, round_2: 9 } };
  expect(readScorecard({ event_title: 'T'.repeat(5000), event_date: 1e300, boxers: { boxer_1 } })).toMatchObject({
    event_title: 'T'.repeat(100),
    event_date: 0,
    boxers: { boxer_1: { boxer_name: 'A sh', total_score: 0, round_score: { round_1: 0, round_2: 9 } } },
  });
});

test.each([
  ['Ravenridge vs. Haverworthy', ['Ravenridge', 'Haverworthy']],
  ['Ravenridge VS Haverworthy', ['Ravenridge', 'Haverworthy']],
  ['Travsen vs.Ovsky', ['Travsen', 'Ovsky']],
  ['Rising Stars 12', ['', '']],
])('names in "%s"', (title, names) => expect(namesInTitle(title)).toEqual(names));

const boxer = (id: number, last_name: string) =>
  ({ attributes: { id, last_name, image_data: { thumb_src: `${id}.jpg` } } }) as BoxerEvent;

// With one boxer known the other's name stays empty although the title has both: the title serves
// only when neither is known.
test.each<[string, FightEvent['boxers'], object, object]>([
  [
    'both boxers',
    [boxer(1, 'Ash'), boxer(2, 'Oak')],
    { boxer_name: 'Ash', boxer_id: 1, profile_img: '1.jpg' },
    { boxer_name: 'Oak', boxer_id: 2, profile_img: '2.jpg' },
  ],
  ['one of them', [boxer(1, 'Ash'), null], { boxer_name: 'Ash' }, { boxer_name: '' }],
  ['none', [null, null], { boxer_name: 'Ravenridge' }, { boxer_name: 'Haverworthy' }],
])('a new scorecard with %s', (_name, boxers, first, second) => {
  // The points come from the card's state, not from the new scorecard, so round 1 is scored there
  // first.
  applyScorecardData(card, stored([9], [10]));
  const fight = sampleEvent(7, -1, { boxers });
  const { event_id, boxers: sides } = withPoints(card, newScorecard({ fight })!);
  expect(event_id).toBe(7);
  // Unscored rounds are written too, as 0.
  const rounds = (value: number) =>
    Object.fromEntries(Array.from({ length: 12 }, (_, round) => [`round_${round + 1}`, round ? 0 : value]));
  expect(sides.boxer_1).toEqual({ ...first, total_score: 9, round_score: rounds(9) });
  expect(sides.boxer_2).toEqual({ ...second, total_score: 10, round_score: rounds(10) });
});
