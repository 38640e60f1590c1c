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

type Scores = ScorecardBoxer['round_score'];

const EVENT = [
  'event_img',
  'event_title',
  'event_location',
  'event_date',
  'event_main_alias',
  'event_networks',
] as const;
const BOXER = ['boxer_name', 'boxer_id', 'profile_img'] as const;

/** A copy with those fields that only the other one has; the copy itself where that has none more. */
function fillIn<One extends object>(copy: One, other: Partial<One>, names: readonly (keyof One)[]): One {
  const missing = names.filter((name) => !copy[name] && other[name]);
  return missing.length ? { ...copy, ...Object.fromEntries(missing.map((name) => [name, other[name]])) } : copy;
}

/** With all that only the other copy tells of the event and its boxers. */
function withFacts<One extends UserScorecard>(scorecard: One, other: UserScorecard): One {
  const { boxer_1, boxer_2 } = scorecard.boxers;
  const boxers = {
    boxer_1: fillIn(boxer_1, other.boxers.boxer_1, BOXER),
    boxer_2: fillIn(boxer_2, other.boxers.boxer_2, BOXER),
  };
  const filled = fillIn<UserScorecard>(scorecard, other, EVENT) as One;
  return boxers.boxer_1 === boxer_1 && boxers.boxer_2 === boxer_2 ? filled : { ...filled, boxers };
}

/** Each round as it was saved last, and all else from the later copy that has it; one that has it all stays as it is. */
export function joinScorecards<One extends UserScorecard>(first: One, second: One): One {
  const isSecondLater = (second.saved_at ?? 0) > (first.saved_at ?? 0);
  const [later, earlier] = isSecondLater ? [second, first] : [first, second];
  const missed = ROUNDS.filter((key) => roundTimeOf(earlier, key) > roundTimeOf(later, key));
  const joined = missed.length ? withRounds(later, (key) => (missed.includes(key) ? earlier : later)) : later;
  return withFacts(joined, earlier);
}

/** Whether a store's copy comes from the same save. It may tell less than was sent: sending that anew would change nothing. */
export function isSaved(copy: UserScorecard, scorecard: UserScorecard): boolean {
  const isSameSide = (side: 'boxer_1' | 'boxer_2') => {
    const [told, sent] = [copy, scorecard].map(({ boxers }) => boxers[side].round_score) as [Scores, Scores];
    return Object.keys(told).length === 0 || ROUNDS.every((key) => (told[key] || 0) === (sent[key] || 0));
  };
  const isSameSave = copy.saved_at === undefined || copy.saved_at === scorecard.saved_at;
  return isSameSave && isSameSide('boxer_1') && isSameSide('boxer_2');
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
