import { byEventDateDesc, type ScorecardListItem } from '../scorecardRecord';
import type { OwnChange, StoreAnswer } from '../state';

/** Ids of events are numbers or texts, whoever wrote them. */
export const isSameEvent = (one: unknown, other: unknown): boolean => String(one) === String(other);

type Copy = { saved_at?: number };

/** Whether a scorecard was saved after a reset; without one any was. */
export const isNewer = ({ saved_at = 0 }: Copy, resetAt: number): boolean => !resetAt || saved_at > resetAt;

/** Of two copies the one that was saved later, else the first. */
export const newerOf = <One extends Copy>(first: One, second: One): One =>
  (second.saved_at ?? 0) > (first.saved_at ?? 0) ? second : first;

function withChange(
  scorecards: readonly ScorecardListItem[],
  { event_id, scorecard, saved_at }: OwnChange,
): readonly ScorecardListItem[] {
  const listed = scorecards.find((item) => isSameEvent(item.event_id, event_id));
  if (listed && isNewer(listed, saved_at)) return scorecards;
  const others = scorecards.filter((item) => !isSameEvent(item.event_id, event_id));
  return scorecard ? [...others, { ...scorecard, id: listed?.id ?? event_id }] : others;
}

/** One list of what the stores hold and the device did: each event once, in its newest form. */
export function mergeScorecards(answers: readonly StoreAnswer[], changes: readonly OwnChange[]): ScorecardListItem[] {
  const device: StoreAnswer = { scorecards: [], askedAt: Infinity };
  const copies = [...answers, device].flatMap(({ scorecards, askedAt }) =>
    changes
      .filter(({ landedAt }) => landedAt === undefined || askedAt < landedAt)
      .reduce<readonly ScorecardListItem[]>(withChange, scorecards),
  );
  const newest = new Map<string, ScorecardListItem>();
  for (const copy of copies) {
    const event = String(copy.event_id ?? `none ${copy.id}`);
    newest.set(event, newerOf(newest.get(event) ?? copy, copy));
  }
  return [...newest.values()].sort(byEventDateDesc);
}
