import { DistanceToMile } from '@/core/utils';
import type { Region } from '@/platform/SystemMap';
import type { BarsData } from '@/services/records';

export type Location = { latitude: number; longitude: number };

const NEAR_MILES = 8;
const NEAR_DEGREES = 0.15;
const MAX_MARKERS = 12;
export const PLACE_ROWS = 5;
const MIN_SPAN = 0.08;

const spotOf = (place: BarsData): Location => place.attributes.address.coordinates;

const isUsable = (place: BarsData): boolean => {
  const { latitude, longitude } = spotOf(place);
  return Number.isFinite(latitude) && Number.isFinite(longitude) && (latitude !== 0 || longitude !== 0);
};

/** The places that are somewhere: the nearest first, or the featured ones while nobody knows where the user is. */
export function orderPlaces(places: readonly BarsData[], location: Location | null): BarsData[] {
  const rank = (place: BarsData) =>
    location ? DistanceToMile(location, spotOf(place)) : -(place.attributes.is_featured || 0);
  return places
    .filter(isUsable)
    .map((place) => ({ place, rank: rank(place) }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ place }) => place);
}

/** Those that the map shows: what is near the user, or near the first place. */
export function placesForHomeMap(places: readonly BarsData[], location: Location | null): BarsData[] {
  const [first] = places;
  if (!first) return [];
  if (location) {
    const near = places.filter((place) => DistanceToMile(location, spotOf(place)) <= NEAR_MILES);
    return near.length > 0 ? near.slice(0, MAX_MARKERS) : places.slice(0, PLACE_ROWS);
  }
  const middle = spotOf(first);
  return places
    .filter((place) => {
      const { latitude, longitude } = spotOf(place);
      return (
        Math.abs(latitude - middle.latitude) <= NEAR_DEGREES && Math.abs(longitude - middle.longitude) <= NEAR_DEGREES
      );
    })
    .slice(0, MAX_MARKERS);
}

const mean = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length;
const span = (values: number[]): number => Math.max(MIN_SPAN, (Math.max(...values) - Math.min(...values)) * 1.8);

/** The area around these places and the user; none without a place. */
export function regionAround(places: readonly BarsData[], location: Location | null): Region | null {
  if (places.length === 0) return null;
  const spots = [...places.map(spotOf), ...(location ? [location] : [])];
  const latitudes = spots.map(({ latitude }) => latitude);
  const longitudes = spots.map(({ longitude }) => longitude);
  return {
    latitude: mean(latitudes),
    longitude: mean(longitudes),
    latitudeDelta: span(latitudes),
    longitudeDelta: span(longitudes),
  };
}

/** Tenths below ten miles, whole miles from there. */
export const shownMiles = (miles: number): number => (miles < 10 ? Math.round(miles * 10) / 10 : Math.round(miles));

export const milesTo = (place: BarsData, location: Location): number => DistanceToMile(location, spotOf(place));
