import type { BoxerAttributes } from '@/services/records';

export type FightHistoryEntry = {
  date: string;
  name: string;
  /** The opponent's key; none for a plain name. */
  boxerId?: string;
  /** "W-KO", "L-UD", "D" and the like. */
  result: string;
  rounds: string;
  boxer?: BoxerAttributes;
};

const NAME = /\[(?<linked>.+?)\]\([^/)]*\/(?<boxerId>.+?)\)|(?<plain>.+?)/;
const LINE = new RegExp(
  String.raw`^\s*(?<date>\d\d/\d\d/\d\d)\s+vs\.\s+\*\*(?:${NAME.source})\*\*,\s*(?<result>[A-Z]+(?:-[A-Z]+)?),\s*(?<rounds>\d+/\d+)`,
);

/** The fights of a history with one on each line; lines that tell something else are left out. */
export function parseFightHistory(text: string): FightHistoryEntry[] {
  return text.split('\n').flatMap((line) => {
    const { date, linked, plain, boxerId, result, rounds } = LINE.exec(line)?.groups ?? {};
    const name = linked ?? plain;
    return date && name && result && rounds ? [{ date, name, boxerId, result, rounds }] : [];
  });
}
