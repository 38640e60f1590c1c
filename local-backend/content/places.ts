/*
 * Builds the list of places for a view, with their networks and linked events, and can reshape one
 * of them into an older form. What a place becomes depends mostly on its index in the list: type,
 * town, missing fields and flags follow from remainders of it, the rest from a draw of its own.
 * Names come from one shuffled pool per type, from which each place takes one.
 */
import { NETWORKS } from './catalog.ts';
import { fightTitle, listedFights, posterThumb, type Fight } from './events.ts';
import { DAY, type Season, type View } from './season.ts';
import { random, uuidOf } from './seed.ts';

/** The town around which most places lie. */
const TOWN = { lat: 30.2672, lng: -97.7431, city: 'Austin', state: 'TX', zip: '787' };
/**
 * The zip is only the beginning of a code. A place adds two digits, so 770 and a drawn 7 give
 * 77007.
 */
const ELSEWHERE = [
  { lat: 29.7604, lng: -95.3698, city: 'Houston', state: 'TX', zip: '770' },
  { lat: 41.8781, lng: -87.6698, city: 'Chicago', state: 'IL', zip: '606' },
  { lat: 40.7178, lng: -73.9576, city: 'Brooklyn', state: 'NY', zip: '112' },
  { lat: 34.0622, lng: -118.2937, city: 'Los Angeles', state: 'CA', zip: '900' },
  { lat: 53.4808, lng: -2.2426, city: 'Manchester', state: '', zip: 'M1 ' },
  { lat: 52.5024, lng: 13.4282, city: 'Berlin', state: '', zip: '109' },
  { lat: 19.4326, lng: -99.1532, city: 'Ciudad de México', state: 'CDMX', zip: '060' },
];
/** Wherever there are places. */
export const TOWNS = [TOWN, ...ELSEWHERE];
const IN_TOWN = 60;

/**
 * Repeats set how common a type is: of seven places in a row, four are bars, two are gyms and one
 * is a store.
 */
const TYPES = [
  'boxing_bar',
  'boxing_bar',
  'boxing_gym',
  'boxing_bar',
  'boxing_store',
  'boxing_bar',
  'boxing_gym',
] as const;
export type PlaceType = (typeof TYPES)[number];

/**
 * A pool holds fronts times backs: 56 bars, 28 gyms and 15 stores. The 69 places need 40, 19 and
 * 10 of them, so check these sums before adding places or removing words.
 */
const NAMES: Record<PlaceType, readonly [fronts: string[], backs: string[]]> = {
  boxing_bar: [
    ['The Last', 'The Second', 'The Tin', 'The Blue', 'The Old', 'The Loud', 'The Velvet', 'The Copper'],
    ['Round', 'Bell', 'Stool', 'Corner', 'Lantern', 'Towel', 'Kettle'],
  ],
  boxing_gym: [
    ['Southside', 'Railyard', 'Pecan Street', 'Ninth Floor', 'Harlan', 'Foundry', 'Cedar'],
    ['Boxing Club', 'Boxing Gym', 'Ring Works', 'Boxing School'],
  ],
  boxing_store: [
    ['Twelve Ounce', 'Lace & Leather', 'Glovebox', 'Cut Corner', 'Hook & Loop'],
    ['Supply', 'Boxing Store', 'Outfitters'],
  ],
};
const STREETS = [
  'Harlan Street',
  'Pecan Row',
  'Old Depot Road',
  'Marigold Avenue',
  'Third Bell Lane',
  'Quarry Street',
  'Juniper Drive',
];

/** All names of a type; no two places share one. */
function namesOf(season: Season, type: PlaceType): string[] {
  const [fronts, backs] = NAMES[type];
  return random(season.name, type).shuffle(fronts.flatMap((front) => backs.map((back) => `${front} ${back}`)));
}

/**
 * Goes by the position in the list: places passes its index here, not the id.
 */
export const placeType = (id: number): PlaceType => TYPES[id % TYPES.length]!;

function linkedEvent(view: View, fight: Fight) {
  // Network numbers count from 1. A fight without networks gives 0 - 1 = -1, which finds nothing
  // and becomes null.
  const network = NETWORKS[(fight.networks[0] ?? 0) - 1] ?? null;
  return {
    id: fight.id,
    uuid: fight.uuid,
    title: fightTitle(view, fight),
    start_at: new Date(fight.start).toISOString(),
    finish_at: new Date(fight.finish).toISOString(),
    location: fight.location,
    postponed: fight.postponed ? 1 : 0,
    main_network_id: network?.id ?? null,
    network,
    image: posterThumb(view, fight).replace('thumb_', ''),
    image_thumb: posterThumb(view, fight),
  };
}

export function places(view: View) {
  const near = listedFights(view).filter((fight) => Math.abs(fight.start - view.now) < 8 * DAY && fight.pair);
  // Made anew on each call, because the places below use the pools up with pop.
  const names = {
    boxing_bar: namesOf(view.season, 'boxing_bar'),
    boxing_gym: namesOf(view.season, 'boxing_gym'),
    boxing_store: namesOf(view.season, 'boxing_store'),
  };
  // Indexes 0 to 59 lie in the town, 60 to 66 take one entry of ELSEWHERE each, and 67 and 68 are
  // the two with odd coordinates.
  return Array.from({ length: IN_TOWN + ELSEWHERE.length + 2 }, (_, index) => {
    const id = view.season.idBase + index + 1;
    // Keyed by the index, so one place's draws don't disturb another's. Within a place the order
    // of the draws counts: a new one in between changes the values after it.
    const draw = random(view.season.name, 'place', index);
    const town = ELSEWHERE[index - IN_TOWN] ?? TOWN;
    const type = placeType(index);
    // Half of them stand close together in the middle of the town.
    const reach = town !== TOWN ? 0 : index % 2 ? 0.018 : 0.13;
    const angle = draw.next() * 2 * Math.PI;
    // The root spreads places evenly over the circle's area. A draw of 0.25 gives half the reach,
    // and the inner half of the radius does hold a quarter of the area.
    const distance = Math.sqrt(draw.next()) * reach;
    const isBar = type === 'boxing_bar';
    // Negative for all but the last two places, where it is 0 and 1.
    const lost = index - IN_TOWN - ELSEWHERE.length;
    const picture = `${view.origin}/media/places/${id}.jpg`;
    return {
      id,
      uuid: uuidOf('place', id),
      name: view.season.titleMark + names[type].pop()!,
      description: index % 9 ? view.texts.places[type] : null,
      phone: index % 8 ? `+1 512 555 01${String(index).padStart(2, '0')}` : null,
      capacity: isBar ? draw.int(4, 30) * 10 : null,
      is_featured: index % 10 === 0,
      image_data: index % 12 === 7 ? null : { src: picture, thumb_src: picture.replace(/(\d+\.jpg)$/, 'thumb_$1') },
      types: isBar && index % 5 === 3 ? null : index % 11 === 2 ? [type, 'boxing_store'] : [type],
      address: draw.pick(STREETS),
      building: String(draw.int(2, 2400)),
      city: town.city,
      state: town.state,
      zip: town.zip + String(draw.int(1, 59)).padStart(2, '0'),
      // The last two: one at 0/0, one without coordinates.
      lat: lost === 0 ? '0' : lost === 1 ? null : (town.lat + Math.cos(angle) * distance).toFixed(6),
      lng: lost === 0 ? '0' : lost === 1 ? null : (town.lng + Math.sin(angle) * distance * 1.15).toFixed(6),
      networks: isBar ? draw.shuffle(NETWORKS).slice(0, draw.int(0, 5)) : [],
      events:
        isBar && index % 3 === 0
          ? draw
              .shuffle(near)
              .slice(0, 4)
              .map((fight) => linkedEvent(view, fight))
          : [],
    };
  });
}

/** The form of the older address. */
export function olderPlace({
  networks,
  events,
  address,
  building,
  city,
  state,
  zip,
  lat,
  lng,
  ...attributes
}: ReturnType<typeof places>[number]) {
  // Flags become 1 or 0, missing types an empty list and missing coordinates "0", so here the
  // place without coordinates also ends up at 0/0.
  return {
    attributes: {
      ...attributes,
      user_id: 0,
      status: null,
      email: null,
      is_featured: attributes.is_featured ? 1 : 0,
      types: attributes.types ?? [],
      address: {
        text: address,
        components: { building, city, state, zip },
        coordinates: { latitude: lat ?? '0', longitude: lng ?? '0' },
      },
    },
    relations: { networks, events },
  };
}
