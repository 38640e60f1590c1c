/*
 * Checks the order of places, the choice for the map, its region and the rounding of miles. The
 * second argument of `samplePlace` moves a place north of `here` by that many degrees, so
 * distances can be read from the numbers.
 */
import { samplePlace } from '@/testing/samplePlace';
import { orderPlaces, placesForHomeMap, regionAround, shownMiles } from './homePlaces';

const here = { latitude: 40, longitude: -70 };
const idsOf = (places: ReturnType<typeof orderPlaces>) => places.map(({ attributes }) => attributes.id);
const nowhere = (latitude: number, longitude: number) => ({
  address: { text: '', components: {}, coordinates: { latitude, longitude } },
});

test('the nearest come first, or the featured ones; places that are nowhere are left out', () => {
  const places = [
    samplePlace(1, 0.3),
    samplePlace(2, 0.1, { is_featured: 1 }),
    samplePlace(3, 0, nowhere(0, 0)),
    samplePlace(4, 0, nowhere(NaN, -70)),
    samplePlace(5, 0.05),
  ];
  expect(idsOf(orderPlaces(places, here))).toEqual([5, 2, 1]);
  // Without a location the featured place ranks -1 and the others 0; equal ranks keep their given
  // order, so 1 stays before 5.
  expect(idsOf(orderPlaces(places, null))).toEqual([2, 1, 5]);
});

test('the map shows what is near', () => {
  const row = (count: number, from: number, step: number) =>
    Array.from({ length: count }, (_, index) => samplePlace(index + 1, from + index * step));
  expect(placesForHomeMap([], here)).toEqual([]);
  // 0.1 degrees are about 7 miles.
  expect(idsOf(placesForHomeMap(row(4, 0.05, 0.04), here))).toEqual([1, 2]);
  expect(placesForHomeMap(row(20, 0.01, 0.001), here)).toHaveLength(12);
  // The first is a whole degree away, about 69 miles, so nothing is near and the first five step
  // in.
  expect(idsOf(placesForHomeMap(row(9, 1, 0.1), here))).toEqual([1, 2, 3, 4, 5]);
  // Measured from the first place: the second is 0.1 degrees off, the third 0.2, beyond the limit
  // of 0.15.
  expect(idsOf(placesForHomeMap(row(9, 1, 0.1), null))).toEqual([1, 2]);
});

test('its region holds them and the user, and is never too small', () => {
  const place = samplePlace(1, 0.5);
  expect(regionAround([], here)).toBeNull();
  expect(regionAround([place], null)).toEqual({
    latitude: 40.5,
    longitude: -70,
    latitudeDelta: 0.08,
    longitudeDelta: 0.08,
  });
  // The middle of 40 and 40.5 is 40.25, and their distance of 0.5 times 1.8 gives 0.9.
  expect(regionAround([place], here)).toMatchObject({ latitude: 40.25, latitudeDelta: 0.9 });
});

test('miles as people say them', () => {
  expect([3.04, 9.94, 9.96, 12.5].map(shownMiles)).toEqual([3, 9.9, 10, 13]);
});
