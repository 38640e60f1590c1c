/*
 * Carries points between scorecards and the atoms that an editor shows. applyScorecardData fills
 * both boxers' values and the touched flags, press changes them and hands the round over as
 * unsaved, and withPoints turns them back into a scorecard. Whether anything changed is told by
 * comparing pointsState by reference, so arrays with equal values are kept and not replaced.
 */
import { store } from '@/core/store';
import type { ScorecardBoxer, UserScorecard } from '../scorecardRecord';
import { maxValue, newMinVal, ROUNDS } from '../rounds';
import {
  currentUserScorecardState,
  firstBoxerScoreState,
  freshValues,
  leftBoxerValuesState,
  pointsState,
  problemState,
  rightBoxerValuesState,
  savedPointsState,
  secondBoxerScoreState,
  untouched,
  userHasInteracted,
} from '../state';
import { roundTimeOf } from '../stores/joinScorecards';
import { keepUnsaved, roundsAbove } from './unsavedRounds';

/** The values of the scored rounds, and 0 for the others. */
export const formatRoundScores = (values: readonly number[], touched: readonly boolean[]): Record<string, number> =>
  Object.fromEntries(ROUNDS.map((key, round) => [key, touched[round] ? (values[round] ?? 0) : 0]));

const valuesOf = ({ round_score }: ScorecardBoxer): number[] => ROUNDS.map((key) => round_score[key] ?? 0);

/**
 * Keyed by the round's index from 0, not by its name; the left boxer's points come first, then the
 * right one's.
 */
type Rounds = Record<string, readonly [number, number, number?]>;

/**
 * Looks only as far as `one` reaches, so both need the same length.
 */
const isSame = <Value>(one: readonly Value[], other: readonly Value[]) => one.every((value, at) => value === other[at]);

/** Takes over the points of a stored scorecard, or starts afresh; `rounds` were scored since. */
export function applyScorecardData(card: string, scorecard: UserScorecard | null, rounds: Rounds = {}): void {
  const sides = scorecard && [scorecard.boxers.boxer_1, scorecard.boxers.boxer_2].map(valuesOf);
  const [left, right] = [0, 1].map((side) =>
    (sides?.[side] ?? freshValues).map((value, round) => rounds[round]?.[side] ?? value),
  ) as [number[], number[]];
  // A stored round is scored when either side has points: 10 to 0 is, 0 to 0 isn't. Without a
  // scorecard the fresh values mustn't count as points, hence the test for null.
  const touched = untouched.map(
    (_, round) => round in rounds || (sides !== null && Boolean(left[round] || right[round])),
  );
  // An equal but new array would make the points look changed to showScorecard, which compares
  // them by reference with the saved ones.
  store.set(leftBoxerValuesState(card), (shown) => (isSame(shown, left) ? shown : left));
  store.set(rightBoxerValuesState(card), (shown) => (isSame(shown, right) ? shown : right));
  store.set(userHasInteracted(card), (shown) => (isSame(shown, touched) ? shown : touched));
  store.set(currentUserScorecardState(card), scorecard);
}

type Side = typeof leftBoxerValuesState;

function press(card: string, pressed: Side, other: Side, round: number, step: 1 | -1): void {
  const before = store.get(pointsState(card));
  const isFresh = !before.touched[round];
  const change = (side: Side, toValue: (value: number) => number) =>
    store.set(side(card), (values) => {
      const next = values.map((value, at) => (at === round ? toValue(isFresh ? maxValue : value) : value));
      return isSame(values, next) ? values : next;
    });
  // Six minuses from 10 end at newMinVal, not at 4, and a stored 12 falls to maxValue with one
  // minus.
  change(pressed, (value) => Math.max(newMinVal, Math.min(maxValue, value + step)));
  // This matters on a fresh round, where it gives the other boxer maxValue; on a scored one the
  // array stays the same.
  change(other, (value) => value);
  // Done even if the values stay at 10, so a plus on a fresh round scores it 10 to 10.
  if (isFresh) store.set(userHasInteracted(card), (touched) => touched.map((isScored, at) => isScored || at === round));
  const points = store.get(pointsState(card));
  // A press against a limit in a scored round changes nothing, so it leaves no unsaved round and
  // keeps the problem that is shown.
  if (points === before) return;
  const values: [number, number] = [points.left[round] ?? 0, points.right[round] ?? 0];
  keepUnsaved(card, store.get(currentUserScorecardState(card)), round, values);
  store.set(problemState(card), undefined);
}

/** The first press on a round sets both boxers to 10 before it counts. */
export const useScoreUpdater = (card: string) => ({
  updateLeftBoxerValue: (round: number, step: 1 | -1) =>
    press(card, leftBoxerValuesState, rightBoxerValuesState, round, step),
  updateRightBoxerValue: (round: number, step: 1 | -1) =>
    press(card, rightBoxerValuesState, leftBoxerValuesState, round, step),
});

/** The stores have what shows, unless rounds were scored since. */
export function noteSaved(card: string): void {
  const unsaved = roundsAbove(card, store.get(currentUserScorecardState(card)));
  // With unsaved rounds left, the older mark stays and the points still differ from it.
  if (!Object.keys(unsaved).length) store.set(savedPointsState(card), store.get(pointsState(card)));
}

/** A scorecard with the points that its editor shows, and with the times of those that were stored before. */
export function withPoints(card: string, scorecard: UserScorecard): UserScorecard {
  const { left, right, touched } = store.get(pointsState(card));
  const { boxer_1, boxer_2 } = scorecard.boxers;
  // A round scored since loses its time below, because that time belongs to the points it had
  // before.
  const changed = roundsAbove(card, store.get(currentUserScorecardState(card)));
  const times = ROUNDS.map((key) => [key, roundTimeOf(scorecard, key)] as const);
  return {
    ...scorecard,
    round_times: Object.fromEntries(times.filter(([, time], round) => time >= 0 && !(round in changed))),
    boxers: {
      boxer_1: {
        ...boxer_1,
        total_score: store.get(firstBoxerScoreState(card)),
        round_score: formatRoundScores(left, touched),
      },
      boxer_2: {
        ...boxer_2,
        total_score: store.get(secondBoxerScoreState(card)),
        round_score: formatRoundScores(right, touched),
      },
    },
  };
}
