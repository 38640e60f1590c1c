/*
 * Loads the places and hands them out as BarsData, whichever of two endpoints answered. The v2
 * endpoint is asked first; the older one is asked only when that attempt throws or yields null.
 */
import { hour } from '@/core/times';
import { assertOkList } from '../api/listBody';
import type { BarsData, ContentOptions } from '../records';
import { neededList } from '../schemas';
import { olderPlace, v2Place } from './payloads';
import { olderPlaceToBarsData, v2PlaceToBarsData } from './placeMapper';
import { contentUrl, fetchContent } from './requests';

type Places = { data: BarsData[] };

async function currentPlaces(options: ContentOptions): Promise<Places | null> {
  const url = contentUrl(options, '/v2/places?limit=1000');
  // Options are spread last, so a liveTime given by the caller replaces the 24 hours.
  const { body } = await fetchContent(url, neededList(v2Place), { liveTime: 24 * hour, ...options });
  // A missing body gives null and so leads to the older endpoint, but a body whose data is null
  // counts as an answer: an empty list.
  return body && { data: (body.data ?? []).map(v2PlaceToBarsData) };
}

async function olderPlaces(options: ContentOptions): Promise<Places> {
  const url = contentUrl(options, '/places');
  const { status, body } = await fetchContent(url, neededList(olderPlace), { liveTime: 24 * hour, ...options });
  return { data: assertOkList('Places', status, body).data.map(olderPlaceToBarsData) };
}

/** All places, from the older endpoint where the current one is missing. */
export const bars = async (options: ContentOptions): Promise<Places> =>
  (await currentPlaces(options).catch(() => null)) ?? olderPlaces(options);
