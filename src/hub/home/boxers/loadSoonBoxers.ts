/*
 * Picks the soonest events, loads them and gathers their boxers into one list without duplicates.
 * `loadSoonBoxers` expects the names in the order of `soonEventNames`, because the first event
 * that lists a boxer wins. `withRecords` then completes the records with one request for all the
 * gaps.
 */
import { isUnanswered } from '@/core/NotFoundError';
import { summaryAttributes } from '@/events/useBoxerById';
import { api } from '@/services/api';
import { bySoonest } from '@/services/lists';
import type { BoxerAttributes, ContentOptions, FightEvent } from '@/services/records';

export type SoonBoxer = { boxer: BoxerAttributes; fightTitle: string; start_at: number };

const SOON = 5;

/** The events that come next, by name. */
export const soonEventNames = (upcoming: readonly FightEvent[]): string[] =>
  upcoming
    .toSorted(bySoonest)
    .slice(0, SOON)
    .map(({ id, uuid }) => String(id || uuid));

/**
 * Lower case makes "Ann" and "ANN" one boxer. Without uuid and id the key is empty, and the boxer
 * is skipped.
 */
const keyOf = ({ uuid, id }: BoxerAttributes): string => String(uuid || id || '').toLowerCase();

/** Fills in the fights won, lost and drawn where an event didn't tell them. */
async function withRecords(
  entries: SoonBoxer[],
  { stage, vultr, local, abortController }: ContentOptions,
): Promise<SoonBoxer[]> {
  // Either of `lost` and `draw` is enough to count as known, even when it is 0.
  const unknown = entries.flatMap(({ boxer }) => ((boxer.lost ?? boxer.draw) == null ? [keyOf(boxer)] : []));
  if (unknown.length === 0) return entries;
  // Records are an extra: if the request fails, the boxers come without them.
  const summaries = await api.boxerSummaries(unknown, { stage, vultr, local, abortController }).catch(() => []);
  const known = new Map(summaryAttributes(unknown, summaries).map((boxer) => [boxer._requestedUuid, boxer]));
  return entries.map((entry) => {
    const { boxer } = entry;
    const found = known.get(keyOf(boxer));
    if (!found) return entry;
    const record = { won: found.won ?? boxer.won ?? 0, lost: found.lost ?? 0, draw: found.draw ?? 0 };
    return { ...entry, boxer: { ...boxer, ...record } };
  });
}

/** Who fights in these events: each boxer once, with the soonest of them, an event's main boxers first. */
export async function loadSoonBoxers(names: readonly string[], options: ContentOptions): Promise<SoonBoxer[]> {
  const answers = await Promise.allSettled(names.map((name) => api.eventsId(name, options)));
  const events = answers.flatMap((answer) => (answer.status === 'fulfilled' ? [answer.value] : []));
  // Events that don't exist lead to an empty list; an error is thrown when no event loaded and at
  // least one request went unanswered.
  if (!events.length && answers.some(isUnanswered)) throw new Error('No data');
  const entries = new Map<string, SoonBoxer>();
  for (const event of events) {
    const main = event.boxers?.map((boxer) => boxer?.attributes) ?? [];
    for (const boxer of [...main, ...Object.values(event.cardBoxers ?? {})]) {
      const key = boxer ? keyOf(boxer) : '';
      if (!boxer || !key || entries.has(key)) continue;
      entries.set(key, { boxer, fightTitle: event.title, start_at: event.start_at });
    }
  }
  return withRecords([...entries.values()], options);
}
