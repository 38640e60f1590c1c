import * as v from 'valibot';
import type { QueryDocumentSnapshot } from '@/platform/documents';
import { oneLine } from '@/core/utils';
import { isRecord } from '@/services/api/listBody';
import { neededNumber, optional, read, sentNumber, sentText, text } from '@/services/schemas';

/** Others see a fan's scorecards, so no number may be larger than its place. */
const upTo = (most: number) => v.fallback(v.pipe(neededNumber, v.minValue(0), v.maxValue(most)), 0);
const line = v.pipe(text, v.transform(oneLine));

const scorecardBoxer = v.looseObject({
  total_score: upTo(999),
  boxer_name: line,
  boxer_id: optional(neededNumber),
  profile_img: sentText,
  /** "round_1" to "round_12"; 0 for a round that isn't scored. */
  round_score: v.fallback(v.record(v.string(), upTo(99)), {}),
});

const unscored = { total_score: 0, boxer_name: '', round_score: {} };
const side = v.fallback(scorecardBoxer, unscored);

const networkSummary = v.object({ id: neededNumber, total_count: upTo(999) });
const network = v.object({ id: neededNumber, alias: text, name: line });

/** What others added to a scorecard stays in it. */
export const userScorecard = v.looseObject({
  event_id: optional(v.union([v.number(), v.string()])),
  /** The event as it was when it was scored first. */
  event_img: sentText,
  event_title: line,
  event_location: line,
  event_date: upTo(8.64e15),
  /** The id of the main network. */
  event_main_alias: sentNumber,
  event_networks: optional(v.union([v.array(network), networkSummary])),
  boxers: v.fallback(v.object({ boxer_1: side, boxer_2: side }), { boxer_1: unscored, boxer_2: unscored }),
  /** When it was saved. */
  saved_at: optional(v.number()),
  /** When its rounds were saved, by their keys; those without a time with the whole. */
  round_times: optional(v.record(v.string(), v.number())),
});

/** One side of a scorecard. */
export type ScorecardBoxer = v.InferOutput<typeof scorecardBoxer>;
/** A user's score of an event's main bout, round by round. */
export type UserScorecard = v.InferOutput<typeof userScorecard>;
/** A stored scorecard with the id that it is listed under. */
export type ScorecardListItem = UserScorecard & { id: string | number };

/** Nothing for what is no scorecard. */
export const readScorecard = (value: unknown): UserScorecard | undefined =>
  isRecord(value) ? read(userScorecard, value) : undefined;

/** Its own id goes first: older scorecards hold the one of another entry. */
export function scorecardOfDocument(document: QueryDocumentSnapshot): ScorecardListItem | undefined {
  const scorecard = readScorecard(document.data().user_scorecard);
  return scorecard && { ...scorecard, id: document.id };
}

export const byEventDateDesc = (a: UserScorecard, b: UserScorecard): number => b.event_date - a.event_date;
