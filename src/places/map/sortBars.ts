/*
 * Orders places by their distance in metres from a centre.
 */
import { DistanceMeters, type Coordinates } from '@/core/utils/distance';
import type { BarsData } from '@/services/records';

/** Sorts the list itself, the nearest place first. */
export function sortBars(places: BarsData[], center: Coordinates): BarsData[] {
  // Measured once per place beforehand, since the comparison below runs many times.
  const distances = new Map(
    places.map((place) => [place, DistanceMeters(center, place.attributes.address.coordinates)]),
  );
  return places.sort((a, b) => distances.get(a)! - distances.get(b)!);
}
