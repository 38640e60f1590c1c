/*
 * Decides how places are sorted by type and which places go with an event. All type questions pass
 * through placeTypesOf, so a place without a known type is treated alike in counts, filters and
 * markers. Events are matched by shared networks, by an announced event that isn't over, or by the
 * event's own id. Times come from eventTimes, which also supplies an end where none was sent.
 */
import type {
  BarsData,
  BarsLinkedEvent,
  Complete,
  FightEvent,
  ListedEvent,
  Network,
  PlaceType,
  PlaceTypeFilter,
} from '../records';
import { mobileImageData } from './images';
import { eventTimes } from './times';

/**
 * The order matters: markerPlaceType shows the first of these that a place has.
 */
export const PLACE_TYPES: readonly PlaceType[] = ['boxing_bar', 'boxing_gym', 'boxing_store'];

export const isPlaceType = (value: unknown): value is PlaceType => PLACE_TYPES.includes(value as PlaceType);
export const isPlaceTypeFilter = (value: unknown): value is PlaceTypeFilter => value === 'all' || isPlaceType(value);

export function normalizePlaceTypes(value: unknown): PlaceType[] {
  if (!Array.isArray(value)) return [];
  // Trimming comes before the check against PLACE_TYPES, which wants an exact match, so '
  // boxing_gym ' still counts.
  const texts = value.filter((type) => typeof type === 'string').map((type) => type.trim());
  // The set keeps the order of first appearance and drops repeats, so countPlacesByType can't
  // count a place twice under one type.
  return [...new Set(texts.filter(isPlaceType))];
}

/** A place without usable types is a sports bar. */
export function placeTypesOf(place: BarsData): PlaceType[] {
  const types = normalizePlaceTypes(place.attributes.types);
  return types.length ? types : ['boxing_bar'];
}

/** A place with two types counts under both. */
export function countPlacesByType(places: readonly BarsData[]): Record<PlaceType, number> {
  // Starting from zeros keeps a type without places in the result. As places may have several
  // types, the sum can exceed the number of places.
  const counts = { boxing_bar: 0, boxing_gym: 0, boxing_store: 0 };
  for (const type of places.flatMap(placeTypesOf)) counts[type] += 1;
  return counts;
}

export const placeMatchesFilter = (place: BarsData, filter: PlaceTypeFilter): boolean =>
  filter === 'all' || placeTypesOf(place).includes(filter);

/** The type that a place's marker shows: the one filtered for, else the first it has. */
export function markerPlaceType(place: BarsData, filter: PlaceTypeFilter): PlaceType {
  const types = placeTypesOf(place);
  if (filter !== 'all' && types.includes(filter)) return filter;
  return PLACE_TYPES.find((type) => types.includes(type)) ?? 'boxing_store';
}

/**
 * An event without a readable end is taken to last six hours from its start, and one that ends
 * exactly now still counts. Without a readable start and end the result is false, since NaN
 * compares as false.
 */
export const isBarsLinkedEventUpcoming = ({ start_at, finish_at }: BarsLinkedEvent, now = Date.now()): boolean =>
  eventTimes(start_at, finish_at).finish_at >= now;

type NetworkIds = readonly Pick<Network, 'id'>[] | null | undefined;

/**
 * One shared network is enough; a missing or empty list matches no bar.
 */
export const barMatchesFightNetworks = (place: BarsData, networks: NetworkIds): boolean =>
  networks?.some(({ id }) => place.relations.networksMap[id]) ?? false;

/** It carries one of the networks, or has announced an event that isn't over. */
export const barShowsEvent = (place: BarsData, networks: NetworkIds): boolean =>
  barMatchesFightNetworks(place, networks) || place.relations.events.some((event) => isBarsLinkedEventUpcoming(event));

/**
 * The id may come as text, so '12' finds event 12. Null, an empty text and 0 are turned away
 * first, because Number would make 0 of them; text that isn't a number becomes NaN and equals no
 * id.
 */
export const barLinkedToFight = (place: BarsData, eventId: number | string | null | undefined): boolean =>
  Boolean(eventId) && place.relations.events.some(({ id }) => id === Number(eventId));

export function collectUpcomingNetworkIds(
  events: readonly Pick<FightEvent, 'main_network_id' | 'networks'>[],
): Set<number> {
  // `networks` is either a list or a single object with an id, and both forms are flattened
  // together with the main network.
  const ids = events.flatMap(({ main_network_id, networks }) => [
    main_network_id,
    ...(Array.isArray(networks) ? networks.map(({ id }) => id) : [networks?.id]),
  ]);
  // Besides null and undefined this drops 0, the id that barsLinkedEventToFightEvents writes for
  // an event without a network.
  return new Set(ids.filter((id): id is number => Boolean(id)));
}

/**
 * Main network 7 gives networks { id: 7, total_count: 1 }; without one it is { id: 0, total_count:
 * 0 }. The sent time texts are replaced by the parsed times and milliseconds of eventTimes.
 */
export const barsLinkedEventToFightEvents = (event: BarsLinkedEvent): Complete<ListedEvent> => ({
  id: event.id,
  uuid: event.uuid,
  title: event.title,
  type: 'min',
  location: event.location || '',
  postponed: event.postponed ?? 0,
  main_network_id: event.main_network_id ?? null,
  networks: { id: event.main_network_id ?? 0, total_count: event.main_network_id ? 1 : 0 },
  ...eventTimes(event.start_at, event.finish_at),
  image_data: mobileImageData(event.image_thumb || event.image),
  // Places don't tell of videos.
  full_fight_url: undefined,
  watch_highlights_url: undefined,
  full_card_highlight_url: undefined,
});
