import * as v from 'valibot';
import { createKeyValueStore } from '@/platform/keyValue';
import { read } from '@/services/schemas';
import { ROUNDS } from '../rounds';
import { userScorecard, type UserScorecard } from '../scorecardRecord';
import { roundTimeOf } from '../stores/joinScorecards';

const store = createKeyValueStore('scored rounds');

/** The values of both boxers, and the time of the save that offered them to the stores, if there was one. */
const round = v.union([v.tuple([v.number(), v.number(), v.number()]), v.tuple([v.number(), v.number()])]);
type Round = v.InferOutput<typeof round>;

const unsaved = v.pipe(
  v.string(),
  v.parseJson(),
  v.object({
    /** The stored scorecard that they change, as far as it was known. */
    base: v.nullable(userScorecard),
    rounds: v.record(v.string(), round),
  }),
);

/** The rounds of an editor that were scored here, as far as no store is known to have them. */
export const findUnsaved = (card: string) => read(unsaved, store.getString(card));

/** Those that show above a stored scorecard: it may have later ones than this device has offered. */
export function roundsAbove(card: string, stored: UserScorecard | null): Record<string, Round> {
  const rounds = Object.entries(findUnsaved(card)?.rounds ?? {});
  const isAbove = (index: string, [, , offeredAt = Infinity]: Round) =>
    !stored || offeredAt > roundTimeOf(stored, ROUNDS[Number(index)]!);
  return Object.fromEntries(rounds.filter(([index, values]) => isAbove(index, values)));
}

export function keepUnsaved(card: string, base: UserScorecard | null, index: number, values: [number, number]): void {
  const rounds = { ...findUnsaved(card)?.rounds, [index]: values };
  store.set(card, JSON.stringify({ base, rounds }));
}

function changeRounds(card: string, change: (values: Round, index: string) => Round | undefined): void {
  const known = findUnsaved(card);
  const rounds = Object.entries(known?.rounds ?? {}).flatMap(([index, values]) => {
    const changed = change(values, index);
    return changed ? [[index, changed] as const] : [];
  });
  if (rounds.length) store.set(card, JSON.stringify({ ...known, rounds: Object.fromEntries(rounds) }));
  else store.delete(card);
}

/** Whether any was scored since the last save. */
export const hasNewRounds = (card: string): boolean =>
  Object.values(findUnsaved(card)?.rounds ?? {}).some(([, , offeredAt]) => offeredAt === undefined);

/** From now on what anybody saves later than that counts before them. */
export function offerUnsaved(card: string, stored: UserScorecard | null, savedAt: number): void {
  const offered = roundsAbove(card, stored);
  changeRounds(card, (values, index) => (index in offered ? [values[0], values[1], savedAt] : values));
}

/** No store takes that save: its rounds are as they were before. */
export const takeBackOffer = (card: string, savedAt: number): void =>
  changeRounds(card, (values) => (values[2] === savedAt ? [values[0], values[1]] : values));

/** All of them, or those that were offered until then. */
export const forgetUnsaved = (card: string, until = Infinity): void =>
  changeRounds(card, (values) => ((values[2] ?? Infinity) <= until ? undefined : values));
