import { hour } from '@/core/times';
import { fetchToken } from '../api/fetchToken';
import { isRecord, isSuccess } from '../api/listBody';
import type { BarsData, ContentOptions } from '../records';
import type { V2Place } from './payloads';
import { v2PlaceToBarsData, withRelations } from './placeMapper';
import { contentUrl } from './requests';

type Places = { data: BarsData[] };

async function readList<Item>(path: string, options: ContentOptions): Promise<{ data: Item[] } | null> {
  const { status, data } = await fetchToken(contentUrl(options, path), { liveTime: 24 * hour, ...options });
  return isSuccess(status) && isRecord(data) && Array.isArray(data.data) ? (data as { data: Item[] }) : null;
}

async function olderPlaces(options: ContentOptions): Promise<Places> {
  const body = await readList<BarsData>('/places', options);
  return body ? { ...body, data: body.data.map(withRelations) } : { data: [] };
}

async function currentPlaces(options: ContentOptions): Promise<Places | null> {
  const body = await readList<V2Place>('/v2/places?limit=1000', options);
  return body && { data: body.data.map((place) => withRelations(v2PlaceToBarsData(place))) };
}

/** All places, from the older endpoint where the current one is missing; at worst none. */
export async function bars(options: ContentOptions): Promise<Places> {
  try {
    return (await currentPlaces(options)) ?? (await olderPlaces(options));
  } catch {
    return olderPlaces(options).catch(() => ({ data: [] }));
  }
}
