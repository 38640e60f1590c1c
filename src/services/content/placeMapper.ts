import type { BarsData, BarsLinkedEvent, ImageData } from '../records';
import type { MobileLinkedEvent, V2Place } from './payloads';
import { normalizePlaceTypes } from './placeRules';

type Sent = number | string | null | undefined;

/** A place without usable coordinates stands at 0, 0. */
const toCoordinate = (value: Sent): number => Number(value) || 0;

const linkedEvent = (event: MobileLinkedEvent): BarsLinkedEvent => ({
  id: Number(event.id),
  uuid: event.uuid ?? '',
  title: event.title ?? '',
  start_at: event.start_at ?? null,
  finish_at: event.finish_at ?? null,
  location: event.location ?? '',
  postponed: event.postponed,
  main_network_id: event.main_network_id ?? null,
  network: event.network ?? null,
  image: event.image ?? null,
  image_thumb: event.image_thumb ?? null,
});

export const v2PlaceToBarsData = (place: V2Place): BarsData => ({
  attributes: {
    id: Number(place.id),
    uuid: place.uuid,
    name: place.name ?? null,
    description: place.description ?? null,
    user_id: 0,
    status: null,
    image_data: (place.image_data as ImageData | undefined) ?? null,
    phone: place.phone ?? null,
    email: null,
    capacity: place.capacity ?? null,
    is_featured: [true, 1, '1'].includes(place.is_featured as number) ? 1 : 0,
    types: normalizePlaceTypes(place.types),
    address: {
      text: place.address ?? '',
      components: {
        building: place.building ?? null,
        city: place.city ?? null,
        state: place.state ?? null,
        zip: place.zip ?? null,
      },
      coordinates: { latitude: toCoordinate(place.lat), longitude: toCoordinate(place.lng) },
    },
  },
  relations: { networks: place.networks ?? [], networksMap: {}, events: (place.events ?? []).map(linkedEvent) },
});

export const barRelationsPreProcess = ({
  networks,
  events,
}: Partial<Pick<BarsData['relations'], 'networks' | 'events'>>): Pick<
  BarsData['relations'],
  'networksMap' | 'events'
> => ({
  networksMap: Object.fromEntries((networks ?? []).map(({ id }) => [id, true])),
  events: events ?? [],
});

/** The last step of every place, also of those that the older endpoint sends ready-made. */
export function withRelations(place: BarsData): BarsData {
  const { attributes, relations } = place;
  const { latitude, longitude } = attributes.address?.coordinates ?? {};
  return {
    ...place,
    attributes: {
      ...attributes,
      address: {
        ...attributes.address,
        coordinates: { latitude: toCoordinate(latitude), longitude: toCoordinate(longitude) },
      },
    },
    relations: { ...relations, ...barRelationsPreProcess(relations ?? {}) },
  };
}
