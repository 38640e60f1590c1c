/*
 * Checks that stored launch counts and locations are read back, and that unusable ones give the
 * atoms' defaults.
 */
import { createStore } from 'jotai';
import { persistedStore } from '../persisted';
import { countEntryState, lastLocationState } from './appAtoms';

const place = { latitude: 51.5, longitude: -0.1 };

// '[51.5,-0.1]' is valid JSON but has no `latitude` field, so it is no location.
test.each([
  ['12', 12, JSON.stringify(place), place],
  ['many', 0, '[51.5,-0.1]', null],
  ['', 0, '{"latitude":"north"}', null],
])('a launch finds the count %j as %d', (count, launches, location, lastLocation) => {
  persistedStore.set('countEntry', count);
  persistedStore.set('lastLocation', location);
  const store = createStore();
  expect([store.get(countEntryState), store.get(lastLocationState)]).toEqual([launches, lastLocation]);
});
