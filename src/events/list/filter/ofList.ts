import { atom, type Atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import { fightsDatesFilterState, fightsNetworksFilterState, fightsTypeState, type FightsType } from '../../state';

/** A filter belongs to the list that is shown. The other one, whose filter a return takes back, waits without any. */
const ofList = <Option>(filter: Atom<Option[]>) => {
  const none: Option[] = [];
  return keyedFamily(
    (type: FightsType) => type,
    (type) => atom((get) => (get(fightsTypeState) === type ? get(filter) : none)),
  );
};

export const datesFilterOfList = ofList(fightsDatesFilterState);
export const networksFilterOfList = ofList(fightsNetworksFilterState);
