import { atom } from 'jotai';
import { headerListSearchSelector } from '@/components/HeaderList/state';
import { keyedFamily } from '@/core/keyedFamily';
import { personalAtom } from '@/core/shared/person';
import { networksState } from '@/services/lists';
import type { Network } from '@/services/records';
import {
  fightsDatesFilterState,
  fightsNetworksFilterState,
  type FightsType,
  type FilterDate,
  type FilterDateId,
  type FilterNetwork,
} from '../../state';
import { createFilterDates } from '../dateBuckets';

const noDates: FilterDate[] = [];
const noNetworks: FilterNetwork[] = [];

/** The filter as the user edits it; the lists obey the one that was applied last. */
export const prevFightsDatesFilterState = personalAtom(noDates);
export const prevFightsNetworksFilterState = personalAtom(noNetworks);

export const prevFightsDatesFilterSelector = keyedFamily(
  (id: FilterDateId) => id,
  (id) => atom((get) => get(prevFightsDatesFilterState).find((option) => option.id === id) ?? null),
);

export const prevFightsNetworksFilterSelector = keyedFamily(
  (id: number) => id.toString(),
  (id) => atom((get) => get(prevFightsNetworksFilterState).find((option) => option.id === id) ?? null),
);

const search = headerListSearchSelector('fights');

/** Where the lists go when the filter is left: to their top under another one, else back to where they were. */
export const fightsOffsetsState = personalAtom({ upcoming: { y: 0 }, past: { y: 0 } });
const backToTop = () => ({ upcoming: { y: 0 }, past: { y: 0 } });
const openedState = personalAtom({ filter: '', offsets: {} });
const editedFilterState = atom((get) =>
  JSON.stringify([get(prevFightsDatesFilterState), get(prevFightsNetworksFilterState)]),
);

const everyNetwork = (catalog: readonly Network[]): FilterNetwork[] =>
  catalog.map(({ id, alias, name }) => ({ id, alias, title: name, checked: true }));

/** Takes the applied filter over for editing. Until it is saved, the list behind shows every event. */
export const copyFilters = atom(null, (get, set, type: FightsType, y = 0) => {
  const dates = get(fightsDatesFilterState);
  const networks = get(fightsNetworksFilterState);
  const catalog = get(networksState);
  set(search, { filter: true, focus: false });
  set(prevFightsDatesFilterState, dates.length > 0 ? dates : createFilterDates(type));
  set(prevFightsNetworksFilterState, networks.length === catalog.length ? networks : everyNetwork(catalog));
  set(openedState, { filter: get(editedFilterState), offsets: { [type]: { y } } });
  set(fightsDatesFilterState, createFilterDates(type));
  set(fightsNetworksFilterState, noNetworks);
});

/** Adds the networks that came only after the filter was opened. */
export const addLateNetworks = atom(null, (get, set) => {
  if (get(prevFightsNetworksFilterState).length > 0) return;
  const isUnchanged = get(openedState).filter === get(editedFilterState);
  set(prevFightsNetworksFilterState, everyNetwork(get(networksState)));
  if (isUnchanged) set(openedState, (opened) => ({ ...opened, filter: get(editedFilterState) }));
});

const isAllTime = ({ id }: FilterDate) => id === 'all_time';
const isOn = ({ checked }: { checked: boolean }) => checked;

/** Applies what was edited. What would let every event through is no filter. */
export const saveFilters = atom(null, (get, set) => {
  const dates = get(prevFightsDatesFilterState);
  const networks = get(prevFightsNetworksFilterState);
  const isEveryDate =
    dates.some((date) => isAllTime(date) && date.checked) || dates.every((date) => isAllTime(date) || date.checked);
  const isEveryNetwork = networks.every(isOn) || !networks.some(isOn);
  if (isEveryDate && isEveryNetwork) set(search, { filter: false });
  set(fightsDatesFilterState, isEveryDate ? noDates : dates);
  set(fightsNetworksFilterState, isEveryNetwork ? noNetworks : networks);
  const filter = get(editedFilterState);
  const opened = get(openedState);
  const offsets = filter === opened.filter ? opened.offsets : backToTop();
  set(fightsOffsetsState, (known) => ({ ...known, ...offsets }));
  set(openedState, { filter, offsets });
});

export const resetFilters = atom(null, (get, set, type: FightsType) => {
  if (get(search).filter) set(fightsOffsetsState, backToTop());
  set(search, { filter: false });
  set(fightsDatesFilterState, createFilterDates(type));
  set(prevFightsDatesFilterState, createFilterDates(type));
  set(fightsNetworksFilterState, noNetworks);
  set(prevFightsNetworksFilterState, noNetworks);
});

/** "All time" and the other options exclude each other, and something is always on. */
export function changeDatesChecked(dates: readonly FilterDate[], id: FilterDateId, checked: boolean): FilterDate[] {
  if (id === 'all_time') return dates.map((date) => ({ ...date, checked: isAllTime(date) ? !checked : checked }));
  const changed = dates.map((date) => ({
    ...date,
    checked: date.id === id ? !checked : !isAllTime(date) && date.checked,
  }));
  return changed.some(isOn) ? changed : changeDatesChecked(changed, 'all_time', false);
}
