import type { Random } from './seed.ts';

export type Network = { id: number; alias: string; name: string };

export const NETWORKS: readonly Network[] = [
  'Kestrel Sport', 'Bellwire TV', 'Northlamp', 'Corner Seven', 'Oriole Live', 'Gantry Sports', 'Tallmast PPV',
  'Meridian Ring', 'Brassgate', 'Halyard Network', 'Redpost', 'Vantor Plus', 'Old Mill TV', 'Pagoda Fight Club',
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

const VENUES = [
  'Larkfield Arena, Leeds, United Kingdom', 'Palacio Cobalto, Monterrey, Mexico', 'Harbor Street Hall, Boston, USA',
  'Copperline Arena, Phoenix, USA', 'Elbwerk Halle, Hamburg, Germany', 'Sakurabashi Dome, Osaka, Japan',
  'Riverbend Coliseum, Austin, USA', 'Estadio Mirador, Rosario, Argentina', 'The Foundry, Manchester, United Kingdom',
  'Lantern Hall, Manila, Philippines', 'Kupferhof Arena, Dortmund, Germany', 'Pavilhão Atlântico Novo, Porto, Portugal',
  'Gull Island Pavilion, Atlantic City, USA', 'Steppe Arena, Almaty, Kazakhstan', 'Arena Bursztyn, Gdynia, Poland',
  'Goldcoast Garden, Accra, Ghana', 'Salle des Tisserands, Lyon, France', 'Mesa Grande Center, Las Vegas, USA',
];

export const venue = (random: Random) => random.pick(VENUES);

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
