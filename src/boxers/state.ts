import { atom } from 'jotai';
import { personalAtom } from '@/core/shared/person';
import { divisionsState } from '@/services/lists';

export type BoxersType = 'p4p' | 'all';

/** The list that the boxers tab shows. */
export const boxersTypeState = personalAtom('p4p' as BoxersType);

/** The chosen pill: "fan_score" (the fans' top 50), "all" or a division. Both lists share it. */
export const activeDivisionAliasState = personalAtom('fan_score');

const noDivisions: string[] = [];

/** The divisions that the filter leaves out; their names follow the language. */
export const uncheckedDivisionsState = personalAtom(noDivisions);

export const divisionsFilterState = atom((get) => {
  const unchecked = get(uncheckedDivisionsState);
  return get(divisionsState).map((division) => ({ ...division, checked: !unchecked.includes(division.alias) }));
});
