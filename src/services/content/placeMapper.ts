/*
 * Turns the place payloads of two endpoints into the one BarsData record that the place rules
 * read. The flat v2 shape is first rearranged into the older, nested one, so both take the same
 * path and the same defaults hold for them. Missing values become null, an empty text or 0 on the
 * way, and the network list is kept beside a lookup map made from it.
 */
import type { BarsData, BarsLinkedEvent } from '../records';
import { mobileImageData } from './images';
import type { MobileLinkedEvent, OlderPlace, V2Place } from './payloads';
import { normalizePlaceTypes } from './placeRules';

const linkedEvent = (event: MobileLinkedEvent): BarsLinkedEvent => ({
  id: event.id,
  uuid: event.uuid,
  title: event.title,
  start_at: event.start_at ?? null,
  finish_at: event.finish_at ?? null,
  location: event.location,
  postponed: event.postponed,
  main_network_id: event.main_network_id ?? null,
  network: event.network ?? null,
  image: event.image ?? null,
  image_thumb: event.image_thumb ?? null,
});

type Address = OlderPlace['attributes']['address'];

/** Half a position is none; such a place stands at 0, 0, where no map shows it. */
function placeCoordinates(address: Address): BarsData['attributes']['address']['coordinates'] {
  // An address that is null and one without coordinates both end at the empty object here, so the
  // destructuring can't throw.
  const { latitude, longitude } = address?.coordinates ?? {};
  // The loose test for null lets a real 0 through: latitude 0 with longitude 32 stays as sent,
  // while latitude 48 with longitude null becomes 0, 0.
  return latitude == null || longitude == null ? { latitude: 0, longitude: 0 } : { latitude, longitude };
}

const placeAddress = (address: Address): BarsData['attributes']['address'] => ({
  text: address?.text ?? '',
  components: {
    building: address?.components?.building ?? null,
    city: address?.components?.city ?? null,
    state: address?.components?.state ?? null,
    zip: address?.components?.zip ?? null,
  },
  coordinates: placeCoordinates(address),
});

/**
 * Networks with the ids 7 and 9 become { 7: true, 9: true }, so a later check is one lookup by id;
 * repeated ids fall together.
 */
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

/**
 * An empty uuid gives way to the id as text, and a featured mark of true, 1 or '1' becomes 1,
 * anything else 0. Without relations the events stay undefined up to barRelationsPreProcess, which
 * makes them an empty list.
 */
export function olderPlaceToBarsData({ attributes: place, relations }: OlderPlace): BarsData {
  const networks = relations?.networks ?? [];
  return {
    attributes: {
      id: place.id,
      uuid: place.uuid || String(place.id),
      name: place.name ?? null,
      description: place.description ?? null,
      user_id: 0,
      status: null,
      image_data: mobileImageData(place.image_data?.src, place.image_data?.thumb_src, place.image_data ?? undefined),
      phone: place.phone ?? null,
      email: place.email ?? null,
      capacity: place.capacity ?? null,
      is_featured: [true, 1, '1'].includes(place.is_featured as number) ? 1 : 0,
      types: normalizePlaceTypes(place.types),
      address: placeAddress(place.address),
    },
    relations: { networks, ...barRelationsPreProcess({ networks, events: relations?.events.map(linkedEvent) }) },
  };
}

/**
 * The whole place can serve as `components` because placeAddress picks only building, city, state
 * and zip from it. The new `address` has to follow the spread, which would otherwise put the plain
 * text back.
 */
export const v2PlaceToBarsData = ({ networks, events, ...place }: V2Place): BarsData =>
  olderPlaceToBarsData({
    attributes: {
      ...place,
      address: { text: place.address, components: place, coordinates: { latitude: place.lat, longitude: place.lng } },
    },
    relations: { networks, events },
  });
