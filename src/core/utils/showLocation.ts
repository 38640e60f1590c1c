/*
 * Tries map links in turn until one opens. `isOpened` makes a failed opening a plain false, which
 * lets `showLocation` go on to the next link.
 */
import { openURL } from '@/platform/linking';
import { settings } from '@/platform/settings';
import { isNumber } from './guards';

export type LocationTarget = {
  coordinates?: { latitude?: number | null; longitude?: number | null } | null;
  query?: string | null;
};

/**
 * The value is encoded whole, comma included: `41.5,-87` becomes `41.5%2C-87`.
 */
const mapLink = (path: 'dir' | 'search', key: 'destination' | 'query', value: string): string =>
  `${settings.mapsOrigin}/maps/${path}/?api=1&${key}=${encodeURIComponent(value)}`;

async function isOpened(url: string): Promise<boolean> {
  try {
    await openURL(url);
    return true;
  } catch {
    return false;
  }
}

/** Opens the map service: the way to the coordinates, else to the text, else the coordinates on the map. */
export async function showLocation({ coordinates, query }: LocationTarget): Promise<void> {
  // Zeros fill in for the link text only; `isPlace` checks the original values, so a latitude
  // without a longitude gets no directions.
  const latitude = coordinates?.latitude ?? 0;
  const longitude = coordinates?.longitude ?? 0;
  const point = `${latitude},${longitude}`;
  // Records without a position carry 0, 0.
  const isPlace =
    isNumber(coordinates?.latitude) && isNumber(coordinates.longitude) && (latitude !== 0 || longitude !== 0);
  if (isPlace && (await isOpened(mapLink('dir', 'destination', point)))) return;
  const text = query?.trim();
  if (text && (await isOpened(mapLink('dir', 'destination', text)))) return;
  // Not caught, as nothing is left to try: a failure here rejects for the caller.
  await openURL(mapLink('search', 'query', point));
}
