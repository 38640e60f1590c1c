/*
 * Holds the fixed tables that the generated content draws on, and picks a hall that suits the
 * starting time of an event. Position matters in these tables: a network's id comes from its
 * index, boxers refer to their division by index, and products line up with their texts. Inserting
 * or moving an entry therefore changes what existing numbers point to, while appending leaves them
 * alone. `venue` is the one function with logic of its own, and it depends on how the hours of the
 * halls are spread.
 */
import type { Random } from './seed.ts';

/**
 * `id` is the position in the list plus one, and `alias` is made from `name`.
 */
export type Network = { id: number; alias: string; name: string };

/**
 * "Old Mill TV" is the thirteenth name and becomes id 13 with the alias "old-mill-tv". Renaming a
 * network changes its alias too.
 */
export const NETWORKS: readonly Network[] = [
  'Kestrel Sport',
  'Bellwire TV',
  'Northlamp',
  'Corner Seven',
  'Oriole Live',
  'Gantry Sports',
  'Tallmast PPV',
  'Meridian Ring',
  'Brassgate',
  'Halyard Network',
  'Redpost',
  'Vantor Plus',
  'Old Mill TV',
  'Pagoda Fight Club',
].map((name, index) => ({ id: index + 1, alias: name.toLowerCase().replaceAll(' ', '-'), name }));

/** Lightest first. `weight` is the English text of fight cards; the alias stands for the division everywhere else. */
export const DIVISIONS = [
  { alias: 'Minimumweight', weight: 'Minimumweight', height: 62 },
  { alias: 'JuniorFlyweight', weight: 'Light Flyweight', height: 63 },
  { alias: 'Flyweight', weight: 'Flyweight', height: 64 },
  { alias: 'SuperFlyweight', weight: 'Super Flyweight', height: 64 },
  { alias: 'Bantamweight', weight: 'Bantamweight', height: 65 },
  { alias: 'SuperBantamweight', weight: 'Super Bantamweight', height: 66 },
  { alias: 'Featherweight', weight: 'Featherweight', height: 67 },
  { alias: 'SuperFeatherweight', weight: 'Super Featherweight', height: 68 },
  { alias: 'Lightweight', weight: 'Lightweight', height: 68 },
  { alias: 'SuperLightweight', weight: 'Super Lightweight', height: 69 },
  { alias: 'Welterweight', weight: 'Welterweight', height: 70 },
  { alias: 'SuperWelterweight', weight: 'Super Welterweight', height: 71 },
  { alias: 'Middleweight', weight: 'Middleweight', height: 71 },
  { alias: 'SuperMiddleweight', weight: 'Super Middleweight', height: 72 },
  { alias: 'LightHeavyweight', weight: 'Light Heavyweight', height: 73 },
  { alias: 'Cruiserweight', weight: 'Cruiserweight', height: 74 },
  { alias: 'Bridgerweight', weight: 'Bridgerweight', height: 75 },
  { alias: 'Heavyweight', weight: 'Heavyweight', height: 77 },
] as const;

/** With the hours that their clocks are ahead of UTC around the new year. */
const VENUES: ReadonlyArray<readonly [hours: number, place: string]> = [
  [13, 'Tidewater Arena, Auckland, New Zealand'],
  [12, 'Coral Coast Dome, Suva, Fiji'],
  [11, 'Ironbark Arena, Sydney, Australia'],
  [10, 'Jacaranda Hall, Brisbane, Australia'],
  [9, 'Sakurabashi Dome, Osaka, Japan'],
  [8, 'Lantern Hall, Manila, Philippines'],
  [7, 'Teakwood Stadium, Bangkok, Thailand'],
  [6, 'Banyan Hall, Dhaka, Bangladesh'],
  [5, 'Steppe Arena, Almaty, Kazakhstan'],
  [4, 'Pearl Dune Arena, Dubai, United Arab Emirates'],
  [3, 'Galata Hall, Istanbul, Türkiye'],
  [2, 'Highveld Dome, Johannesburg, South Africa'],
  [1, 'Elbwerk Halle, Hamburg, Germany'],
  [1, 'Kupferhof Arena, Dortmund, Germany'],
  [1, 'Arena Bursztyn, Gdynia, Poland'],
  [1, 'Salle des Tisserands, Lyon, France'],
  [0, 'Larkfield Arena, Leeds, United Kingdom'],
  [0, 'The Foundry, Manchester, United Kingdom'],
  [0, 'Pavilhão Atlântico Novo, Porto, Portugal'],
  [0, 'Goldcoast Garden, Accra, Ghana'],
  [-3, 'Estadio Mirador, Rosario, Argentina'],
  [-3, 'Ginásio Paineiras, São Paulo, Brazil'],
  [-4, 'Coliseo Flamboyán, San Juan, Puerto Rico'],
  [-5, 'Harbor Street Hall, Boston, USA'],
  [-5, 'Gull Island Pavilion, Atlantic City, USA'],
  [-6, 'Riverbend Coliseum, Austin, USA'],
  [-6, 'Palacio Cobalto, Monterrey, Mexico'],
  [-7, 'Copperline Arena, Phoenix, USA'],
  [-8, 'Mesa Grande Center, Las Vegas, USA'],
  [-8, 'Redwood Pavilion, Oakland, USA'],
  [-10, 'Palmetto Bay Center, Honolulu, USA'],
];

/**
 * A hall where it is between five and eight in the evening then. Evenings being three hours apart, none has two in one
 * night; an extra one moves to the smaller hall of the town.
 */
export function venue(random: Random, start: number, isExtra: boolean): string {
  // Adding 24 keeps the sum positive: 2:00 UTC in Las Vegas is (2 - 8 + 24) % 24 = 18. Minutes are
  // ignored, so 19:59 still fits. The window is three hours wide and the offsets, taken round the
  // clock, leave out at most two neighbours (-1 and -2), so there is a hall for every hour. At
  // 20:00 UTC just the two halls at -3 fit; without them the list would be empty and there would
  // be nothing to pick.
  const halls = VENUES.filter(([hours]) => {
    const hour = (new Date(start).getUTCHours() + hours + 24) % 24;
    return hour >= 17 && hour < 20;
  });
  // The hours have done their work in the filter, so just the text is taken from the pair.
  const [, hall] = random.pick(halls);
  // Replaces the text before the first comma and keeps town and country: "Lantern Hall, Manila,
  // Philippines" becomes "Civic Hall, Manila, Philippines". Each entry must therefore begin with
  // the hall, followed by a comma.
  return isExtra ? hall.replace(/^[^,]+/, 'Civic Hall') : hall;
}

/**
 * Where `sale` is given it is lower than `price`, which the test of the sale list expects. The
 * flags are left out instead of being set to false.
 */
type ProductShape = {
  slug: string;
  category: 'Gear' | 'Clothing' | 'Gifts';
  price: number;
  sale?: number;
  partner?: boolean;
  soon?: boolean;
  home?: boolean;
};

/** In the order of the product texts. */
export const PRODUCTS: readonly ProductShape[] = [
  { slug: 'sparring-gloves', category: 'Gear', price: 8900, sale: 6900, home: true },
  { slug: 'corvane-hoodie', category: 'Clothing', price: 6400, home: true },
  { slug: 'hand-wraps', category: 'Gear', price: 1200, home: true },
  { slug: 'ringside-mug', category: 'Gifts', price: 1500, sale: 1100, home: true },
  { slug: 'heavy-bag', category: 'Gear', price: 18900, partner: true, home: true },
  { slug: 'corner-tee', category: 'Clothing', price: 2900, home: true },
  { slug: 'speed-rope', category: 'Gear', price: 1900, sale: 1500, partner: true, home: true },
  { slug: 'fight-night-poster', category: 'Gifts', price: 2400, home: true },
  { slug: 'headguard', category: 'Gear', price: 7400, partner: true, home: true },
  { slug: 'satin-trunks', category: 'Clothing', price: 5200, sale: 3900 },
  { slug: 'bell-keyring', category: 'Gifts', price: 900 },
  { slug: 'gym-cap', category: 'Clothing', price: 2600 },
  { slug: 'mouthguard', category: 'Gear', price: 2200, soon: true },
  { slug: 'scorecard-notebook', category: 'Gifts', price: 1400, sale: 1200 },
  { slug: 'ring-boots', category: 'Clothing', price: 11900, partner: true },
  { slug: 'gym-towel', category: 'Gifts', price: 1700, soon: true },
];
