import * as v from 'valibot';
import { createKeyValueStore } from '@/platform/keyValue';
import { read } from '@/services/schemas';
import { userScorecard, type UserScorecard } from '../scorecardRecord';

const store = createKeyValueStore('scored rounds');

const unsaved = v.pipe(
  v.string(),
  v.parseJson(),
  v.object({
    /** The stored scorecard that they change, as far as it was known. */
    base: v.nullable(userScorecard),
    /** The values of both boxers by round. */
    rounds: v.record(v.string(), v.tuple([v.number(), v.number()])),
  }),
);

/** The rounds of an editor that were scored and not saved: they are there when it opens again. */
export const findUnsaved = (card: string) => read(unsaved, store.getString(card));

export function keepUnsaved(card: string, base: UserScorecard | null, round: number, values: [number, number]): void {
  const rounds = { ...findUnsaved(card)?.rounds, [round]: values };
  store.set(card, JSON.stringify({ base, rounds }));
}

type Points = { left: readonly number[]; right: readonly number[] };

/** All of them, or those with the points that were saved: others may have been scored meanwhile. */
export function forgetUnsaved(card: string, saved?: Points): void {
  const known = saved && findUnsaved(card);
  const left = Object.entries(known?.rounds ?? {}).filter(
    ([round, values]) => values[0] !== saved?.left[Number(round)] || values[1] !== saved.right[Number(round)],
  );
  if (known && left.length) store.set(card, JSON.stringify({ ...known, rounds: Object.fromEntries(left) }));
  else store.delete(card);
}
