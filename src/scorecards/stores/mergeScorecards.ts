/*
 * Builds the one list of scorecards from what the stores answered and what this device changed.
 * Changes are replayed over each answer that was asked for before they landed, then the copies of
 * one event are joined round by round and sorted.
 */
import { byEventDateDesc, type ScorecardListItem } from '../scorecardRecord';
import type { OwnChange, StoreAnswer } from '../state';
import { joinScorecards, sinceReset } from './joinScorecards';

/** Ids of events are numbers or texts, whoever wrote them. */
export const isSameEvent = (one: unknown, other: unknown): boolean => String(one) === String(other);

function withChange(
  scorecards: readonly ScorecardListItem[],
  { event_id, scorecard, saved_at }: OwnChange,
): readonly ScorecardListItem[] {
  const listed = scorecards.find((item) => isSameEvent(item.event_id, event_id));
  const own = scorecard && { ...scorecard, id: listed?.id ?? event_id };
  // A change without a scorecard is a reset, which leaves only the rounds of the listed copy that
  // were saved after it.
  const changed = own && listed ? joinScorecards(listed, own) : (own ?? (listed && sinceReset(listed, saved_at)));
  const others = scorecards.filter((item) => item !== listed);
  return changed ? [...others, changed] : others;
}

/** One list of what the stores hold and the device did: each event once, with the latest of each round. */
export function mergeScorecards(answers: readonly StoreAnswer[], changes: readonly OwnChange[]): ScorecardListItem[] {
  // Nothing lands after Infinity, so this empty answer gets just the changes still under way, and
  // they show even without any store's answer.
  const device: StoreAnswer = { scorecards: [], askedAt: Infinity };
  const copies = [...answers, device].flatMap(({ scorecards, askedAt }) =>
    changes
      .filter(({ landedAt }) => landedAt === undefined || askedAt < landedAt)
      .reduce<readonly ScorecardListItem[]>(withChange, scorecards),
  );
  const joined = new Map<string, ScorecardListItem>();
  for (const copy of copies) {
    const event = String(copy.event_id ?? `none ${copy.id}`);
    const known = joined.get(event);
    joined.set(event, known ? joinScorecards(known, copy) : copy);
  }
  return [...joined.values()].sort(byEventDateDesc);
}
