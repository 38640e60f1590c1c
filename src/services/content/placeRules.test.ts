/*
 * Checks the place rules on small hand-made records: which types a place counts under, which
 * filters are known, when an announced event is over and which networks link a bar to an event.
 * The time cases pass a fixed clock, except for barShowsEvent, which takes none.
 */
import type { BarsData, BarsLinkedEvent, FightEvent } from '../records';
import {
  barMatchesFightNetworks,
  barShowsEvent,
  collectUpcomingNetworkIds,
  countPlacesByType,
  isBarsLinkedEventUpcoming,
  isPlaceTypeFilter,
  markerPlaceType,
  placeTypesOf,
} from './placeRules';

/**
 * Fills in only the fields that the tested rules read, hence the cast through unknown.
 */
const place = (types: unknown, events: Partial<BarsLinkedEvent>[] = [], networksMap = {}) =>
  ({ attributes: { types }, relations: { networksMap, events } }) as unknown as BarsData;

// The padded and the plain 'boxing_gym' become one after trimming, while 'pub' and 4 are dropped.
// No list at all ends in the default type.
test.each([
  [[' boxing_gym ', 'boxing_gym', 'pub', 4], ['boxing_gym']],
  [undefined, ['boxing_bar']],
  [
    ['boxing_store', 'boxing_bar'],
    ['boxing_store', 'boxing_bar'],
  ],
])('a place with the types %j counts as %j', (sent, types) => {
  expect(placeTypesOf(place(sent))).toEqual(types);
});

test('a place of two types counts under both and shows the one filtered for', () => {
  const both = place(['boxing_store', 'boxing_gym']);
  // The place with an empty type list is the one bar in these counts.
  expect(countPlacesByType([both, place([])])).toEqual({ boxing_bar: 1, boxing_gym: 1, boxing_store: 1 });
  // Under 'all', and under a type the place doesn't have, the gym wins although the store is
  // listed first: the order of PLACE_TYPES decides, not the place's own.
  expect(['boxing_store', 'all', 'boxing_bar'].map((filter) => markerPlaceType(both, filter as 'all'))).toEqual([
    'boxing_store',
    'boxing_gym',
    'boxing_gym',
  ]);
});

test('knows the filters', () => {
  expect(['all', 'boxing_gym', 'pub', '', undefined].map(isPlaceTypeFilter)).toEqual([true, true, false, false, false]);
});

/**
 * Noon, with `before` and `after` one hour to either side of it.
 */
const now = Date.UTC(2026, 0, 1, 12);
const before = '2026-01-01T11:00:00Z';
const after = '2026-01-01T13:00:00Z';

// With no readable end, a start at 13:00 gives an end at 19:00, still to come. With no readable
// start either, the end is NaN, and NaN >= now is false.
test.each([
  [{ start_at: after, finish_at: null }, true],
  [{ start_at: after, finish_at: before }, false],
  [{ start_at: before, finish_at: after }, true],
  [{ start_at: after, finish_at: 'soon' }, true],
  [{ start_at: 'soon', finish_at: null }, false],
  [{ start_at: null, finish_at: null }, false],
])('an announced event of %j is still to come: %s', (event, isUpcoming) => {
  expect(isBarsLinkedEventUpcoming(event as BarsLinkedEvent, now)).toBe(isUpcoming);
});

test('a bar shows an event by its networks or by what it has announced', () => {
  const bar = place([], [], { 7: true });
  expect([[{ id: 7 }], [{ id: 8 }], [], undefined].map((ids) => barMatchesFightNetworks(bar, ids))).toEqual([
    true,
    false,
    false,
    false,
  ]);
  // barShowsEvent compares with the real clock, so the event has to be dated from it.
  const tomorrow = new Date(Date.now() + 86_400_000).toISOString();
  expect(barShowsEvent(place([], [{ start_at: tomorrow, finish_at: null }]), [])).toBe(true);
});

test('collects the networks of lists and of full events once each', () => {
  // The ids arrive as 3, 5, null, 3, 9, undefined and 0; the second 3 and the empty values fall
  // away.
  const events = [
    { main_network_id: 3, networks: { id: 5, total_count: 2 } },
    { main_network_id: null, networks: [{ id: 3 }, { id: 9 }] },
    { networks: { id: 0, total_count: 0 } },
  ] as FightEvent[];
  expect([...collectUpcomingNetworkIds(events)]).toEqual([3, 5, 9]);
});
