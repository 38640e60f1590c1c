/**
 * Measures how far apart two points given in degrees lie, in metres or miles. The mile form
 * converts the result of the metre form.
 */
export type Coordinates = { latitude: number; longitude: number };

const EARTH_RADIUS = 6_371_000;
const KILOMETRES_IN_MILE = 1.609;

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/** The great-circle distance in metres. */
export function DistanceMeters(from: Coordinates, to: Coordinates): number {
  const latitude = radians(to.latitude - from.latitude);
  const longitude = radians(to.longitude - from.longitude);
  // The haversine term: 0 for equal points, 1 for opposite ones, where the distance is half the
  // circumference.
  const h =
    Math.sin(latitude / 2) ** 2 +
    Math.cos(radians(from.latitude)) * Math.cos(radians(to.latitude)) * Math.sin(longitude / 2) ** 2;
  return EARTH_RADIUS * 2 * Math.atan2(Math.sqrt(h), Math.sqrt(1 - h));
}

export const DistanceToMile = (from: Coordinates, to: Coordinates): number =>
  DistanceMeters(from, to) / 1000 / KILOMETRES_IN_MILE;
