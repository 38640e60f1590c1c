import type { BoxerAttributes } from '@/services/records';
import { useBoxerById, type BoxerSummary } from '../useBoxerById';
import type { UndercardFight } from './parseUndercardInfo';

/** The ids of a card's boxers, each once. */
export const extractBoxerUuids = (fights: readonly UndercardFight[]): string[] => [
  ...new Set(fights.flatMap(({ ids }) => ids).filter(Boolean)),
];

/** A boxer's numeric id, or the uuid: the boxers that come with an event have no id of their own. */
export function getBoxerKey(boxer: BoxerAttributes | undefined): number | string | undefined {
  const id = Number(boxer?.id);
  return id > 0 && Number.isFinite(id) ? id : boxer?.uuid || undefined;
}

const tableOf = (entries: [string, BoxerAttributes][]) =>
  new Map(entries.map(([id, boxer]) => [id.toLowerCase(), boxer]));

const summaryEntries = (boxer: BoxerSummary): [string, BoxerAttributes][] =>
  [boxer._requestedUuid, boxer.uuid].filter(Boolean).map((id) => [id, boxer]);

/** Finds the boxers of a card by the ids in its text; asks for them when the event brought none. */
export function useCardBoxers(
  fights: readonly UndercardFight[],
  cardBoxers: Record<string, BoxerAttributes> = {},
): (id: string) => BoxerAttributes | undefined {
  const known = Object.entries(cardBoxers);
  const { boxers } = useBoxerById(extractBoxerUuids(fights), known.length === 0);
  const table = tableOf(known.length ? known : boxers.flatMap(summaryEntries));
  return (id) => table.get(id.toLowerCase());
}
