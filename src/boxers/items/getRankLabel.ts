import type { BoxerAttributes } from '@/services/records';
import { getBoxerRankPlace } from '../boxerInfo';

/** "p4p" numbers the boxers as they stand in the list, a division shows their places in it. */
export function getRankLabel(
  boxer: Pick<BoxerAttributes, 'p4p_place' | 'division_place'>,
  ranking: string | undefined,
  listPosition: number,
): string | undefined {
  if (!ranking) return undefined;
  return ranking === 'p4p' ? `#${listPosition}` : getBoxerRankPlace(boxer, ranking);
}
