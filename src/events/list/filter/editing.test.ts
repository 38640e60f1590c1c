/*
 * Runs the filter's editing steps against a jotai store without any screen: copy, choose, save,
 * reset, and the adding of late networks. openFilter brings a store to the point where the filter
 * has just been opened, and its helpers change the edited copy or read what is in force. The
 * edited state and the applied one are separate, and most expectations are about when the one
 * reaches the other.
 */
import { createStore } from 'jotai';
import { headerListSearchState } from '@/components/HeaderList/state';
import { networksState } from '@/services/lists';
import { fightsDatesFilterState, fightsNetworksFilterState, type FilterDate, type FilterDateId } from '../../state';
import { createFilterDates } from '../dateBuckets';
import {
  addLateNetworks,
  changeDatesChecked,
  copyFilters,
  fightsOffsetsState,
  prevFightsDatesFilterState,
  prevFightsNetworksFilterState,
  resetFilters,
  saveFilters,
} from './editing';

const idsOn = (options: readonly { id: number | string; checked: boolean }[]) =>
  options.filter(({ checked }) => checked).map(({ id }) => id);

/**
 * The ids are out of order on purpose of the checks: [3, 12, 7] below also shows that the order of
 * the catalog is kept.
 */
const CATALOG = [3, 12, 7].map((id) => ({ id, alias: `n${id}`, name: `Network ${id}` }));

/**
 * Each call has a store of its own, so no choice leaks into another test. The catalog is set
 * before the copy, which therefore starts with all three networks on.
 */
function openFilter() {
  const store = createStore();
  store.set(networksState, CATALOG);
  store.set(copyFilters, 'upcoming');
  return {
    store,
    // Sets each option directly, named ones on and the rest off, without the rules of
    // changeDatesChecked.
    chooseDates: (...ids: FilterDateId[]) =>
      store.set(prevFightsDatesFilterState, (dates) => dates.map(({ id }) => ({ id, checked: ids.includes(id) }))),
    chooseNetworks: (...ids: number[]) =>
      store.set(prevFightsNetworksFilterState, (all) => all.map((one) => ({ ...one, checked: ids.includes(one.id) }))),
    applied: () => ({
      dates: idsOn(store.get(fightsDatesFilterState)),
      networks: idsOn(store.get(fightsNetworksFilterState)),
      mark: store.get(headerListSearchState('fights')).filter,
      y: store.get(fightsOffsetsState).upcoming.y,
    }),
  };
}

test('what was chosen holds from the save on, and opening the filter again lets every event through', () => {
  const { store, chooseDates, chooseNetworks, applied } = openFilter();
  expect(idsOn(store.get(prevFightsDatesFilterState))).toEqual(['all_time']);
  expect(idsOn(store.get(prevFightsNetworksFilterState))).toEqual([3, 12, 7]);

  chooseDates('today', 'this_week');
  chooseNetworks(12);
  store.set(saveFilters);
  // The second save stands for leaving the screen after its button has saved already; it must
  // change nothing.
  store.set(saveFilters);
  const chosen = { dates: ['today', 'this_week'], networks: [12], mark: true, y: 0 };
  expect(applied()).toEqual(chosen);

  // Left as it was, it takes the reader back to the same place.
  store.set(copyFilters, 'upcoming', 700);
  // While the filter is open, the applied state limits nothing: 'all_time' is on, and no checked
  // network means no limit. The mark stays, and the choice lives on in the edited copy.
  expect(applied()).toEqual({ dates: ['all_time'], networks: [], mark: true, y: 0 });
  store.set(saveFilters);
  // Nothing was changed between copy and save, so the earlier choice is in force again and the
  // offset of 700 given to the copy comes back.
  expect(applied()).toEqual({ ...chosen, y: 700 });

  store.set(resetFilters, 'past');
  expect(applied()).toEqual({ dates: ['all_time'], networks: [], mark: false, y: 0 });
  expect(store.get(fightsDatesFilterState)).toEqual(createFilterDates('past'));
  expect(idsOn(store.get(prevFightsNetworksFilterState))).toEqual([]);
});

test('networks that come after the filter was opened are on, and change nothing else', () => {
  const store = createStore();
  store.set(copyFilters, 'upcoming', 700);
  // Comes before the catalog is set, and mustn't keep the later call from adding the networks.
  store.set(addLateNetworks);
  store.set(networksState, CATALOG);
  store.set(addLateNetworks);
  expect(idsOn(store.get(prevFightsNetworksFilterState))).toEqual([3, 12, 7]);
  store.set(saveFilters);
  // All three are on, which is no limit and is kept as an empty list. The offset of 700 shows that
  // late networks don't count as a change by the reader.
  expect(store.get(fightsNetworksFilterState)).toEqual([]);
  expect(store.get(fightsOffsetsState).upcoming.y).toBe(700);

  store.set(prevFightsNetworksFilterState, (all) => all.map((one) => ({ ...one, checked: one.id === 12 })));
  // A network that was switched off is known already and not late, so another call must not turn
  // it on again.
  store.set(addLateNetworks);
  expect(idsOn(store.get(prevFightsNetworksFilterState))).toEqual([12]);
});

// Choosing everything and choosing nothing both come down to no filter. After such a save no date
// is checked at all, not even 'all_time', which a copy or a reset does check.
test.each<[string, FilterDateId[], number[]]>([
  ['all time and every network', ['all_time'], [3, 12, 7]],
  [
    'every date and no network',
    ['today', 'tomorrow', 'this_week', 'this_month', 'next_month', 'this_year', 'next_year'],
    [],
  ],
])('%s is no filter', (_name, dates, networks) => {
  const { store, chooseDates, chooseNetworks, applied } = openFilter();
  chooseDates(...dates);
  chooseNetworks(...networks);
  store.set(saveFilters);
  expect(applied()).toMatchObject({ dates: [], networks: [], mark: false });
});

test('“All time” and the other dates exclude each other, and something is always on', () => {
  // Passes the state from before the press, as the checkbox does.
  const press = (dates: readonly FilterDate[], id: FilterDateId) =>
    changeDatesChecked(dates, id, idsOn(dates).includes(id));
  const start = createFilterDates('upcoming');
  const today = press(start, 'today');
  expect(idsOn(today)).toEqual(['today']);
  // Adding next_year leaves today on; the second press on today then removes it alone.
  expect(idsOn(press(press(today, 'next_year'), 'today'))).toEqual(['next_year']);
  // Turning off the only date left brings 'all_time' back, so the choice never becomes empty.
  expect(idsOn(press(today, 'today'))).toEqual(['all_time']);
  expect(idsOn(press(today, 'all_time'))).toEqual(['all_time']);
  // Pressing 'all_time' while it is on turns it off and all the others on. It is the first option,
  // hence slice(1).
  expect(idsOn(press(start, 'all_time'))).toEqual(start.slice(1).map(({ id }) => id));
});
