import { maxScoreValue, ROUNDS } from '../rounds';
import type { ScorecardBoxer, UserScorecard } from '../scorecardRecord';

/*
 * Two devices may have scored different rounds. So each round has a time of its own, and of all copies the latest
 * counts, in whatever order they meet.
 */

/** When a round was saved; negative while it isn't scored. */
export function roundTimeOf({ boxers, saved_at = 0, round_times }: UserScorecard, key: string): number {
  const isScored = Boolean(boxers.boxer_1.round_score[key] || boxers.boxer_2.round_score[key]);
  return isScored ? (round_times?.[key] ?? saved_at) : -1;
}

/** The scorecard with each round from where `sourceOf` says; rounds without a source aren't scored. */
function withRounds<One extends UserScorecard>(
  scorecard: One,
  sourceOf: (key: string) => UserScorecard | undefined,
): One {
  const side = (name: 'boxer_1' | 'boxer_2'): ScorecardBoxer => {
    const round_score = Object.fromEntries(
      ROUNDS.map((key) => [key, sourceOf(key)?.boxers[name].round_score[key] ?? 0]),
    );
    const total = Object.values(round_score).reduce((sum, value) => sum + value, 0);
    return { ...scorecard.boxers[name], round_score, total_score: Math.min(total, maxScoreValue) };
  };
  const times = ROUNDS.flatMap((key): [string, number][] => {
    const source = sourceOf(key);
    const time = source ? roundTimeOf(source, key) : -1;
    return time < 0 ? [] : [[key, time]];
  });
  return {
    ...scorecard,
    boxers: { boxer_1: side('boxer_1'), boxer_2: side('boxer_2') },
    round_times: Object.fromEntries(times),
  };
}

/** Each round as it was saved last, and all else from the later copy; one that has it all stays as it is. */
export function joinScorecards<One extends UserScorecard>(first: One, second: One): One {
  const isSecondLater = (second.saved_at ?? 0) > (first.saved_at ?? 0);
  const [later, earlier] = isSecondLater ? [second, first] : [first, second];
  const missed = ROUNDS.filter((key) => roundTimeOf(earlier, key) > roundTimeOf(later, key));
  return missed.length ? withRounds(later, (key) => (missed.includes(key) ? earlier : later)) : later;
}

export const joinAll = (copies: readonly (UserScorecard | undefined)[]): UserScorecard | undefined =>
  copies.reduce((one, other) => (one && other ? joinScorecards(one, other) : (one ?? other)), undefined);

/** What a reset at that time leaves: the rounds that were saved after it. */
export function sinceReset<One extends UserScorecard>(scorecard: One, resetAt: number): One | undefined {
  if (!resetAt) return scorecard;
  if ((scorecard.saved_at ?? 0) <= resetAt) return undefined;
  const isGone = (key: string) => {
    const time = roundTimeOf(scorecard, key);
    return time >= 0 && time <= resetAt;
  };
  return ROUNDS.some(isGone) ? withRounds(scorecard, (key) => (isGone(key) ? undefined : scorecard)) : scorecard;
}
