/*
 * Holds what invented people are made of: nations with towns, skin tones and names, and a list of
 * nicknames. Name lists are built once, when the module loads, by splitting strings at spaces and
 * joining each start of a family name to each end. The functions that pick from them use the
 * random source of their caller, so the outcome rests on that source and on the lists.
 */
import type { Random } from './seed.ts';

type Nation = {
  name: string;
  towns: readonly string[];
  /** Lightest and darkest skin tone drawn for people from here, see pictures/boxer.ts. */
  tones: readonly [number, number];
  first: readonly string[];
  last: readonly string[];
};

/**
 * Splits at every single space: a doubled one would give an empty name, and a name of two words
 * would fall apart. Towns such as 'Los Mochis' are therefore written out as arrays.
 */
const words = (text: string) => text.split(' ');

/** Family names are put together from two invented halves, so that nobody here is a real boxer. */
const names = (starts: string, ends: string) => words(starts).flatMap((start) => words(ends).map((end) => start + end));

/**
 * The order matters: pictures/boxer.ts finds a boxer's nation by its index here, so an entry put
 * in the middle shifts the nations after it. Both ends of `tones` are indexes into the nine
 * colours of TONES there, so 8 is the highest that fits. For the United States, seven starts and
 * seven ends give 49 family names, from 'Marlhurst' to 'Quillridge', and twelve first names make
 * 588 full names of them.
 */
export const NATIONS: readonly Nation[] = [
  {
    name: 'United States',
    towns: ['Dayton, Ohio', 'Tulsa, Oklahoma', 'Newark, New Jersey', 'Fresno, California', 'Mobile, Alabama'],
    tones: [0, 7],
    first: words('Marcus Darnell Tyrese Caleb Jalen Wesley Andre Trent Isaiah Curtis Donovan Reggie'),
    last: names('Marl Vant Dun Brack Still Raven Quill', 'hurst well mere stead worth combe ridge'),
  },
  {
    name: 'Mexico',
    towns: ['Hermosillo', 'León', 'Los Mochis', 'Tijuana'],
    tones: [2, 5],
    first: words('Emiliano Rogelio Damián Ulises Iker Fabián Nicanor Saúl Abel Joaquín'),
    last: names('Valde Monta Pedra Sola Casti Mira Torre', 'rena mares nedo rrosa gosa vera lluna'),
  },
  {
    name: 'United Kingdom',
    towns: ['Leeds', 'Hull', 'Cardiff', 'Dundee', 'Coventry'],
    tones: [0, 6],
    first: words('Callum Reece Declan Jermaine Alfie Lewis Kieran Nathan Toby Rhys'),
    last: names('Haver Thorn Elling Wex Grist Oaken Ander', 'ley combe holme worth shaw croft by'),
  },
  {
    name: 'Nigeria',
    towns: ['Ibadan', 'Enugu', 'Kano'],
    tones: [6, 8],
    first: words('Tunde Segun Babatola Kunle Femi Dele Gbenga Wale'),
    last: names('Ade Olu Ola Ayo Ogun Oye Akin', 'wusi kanbi tola rinde sola dipe ranti'),
  },
  {
    name: 'Japan',
    towns: ['Kobe', 'Sendai', 'Okayama'],
    tones: [1, 3],
    first: words('Haruto Daigo Kenshin Ren Takumi Sota Yuma Riku'),
    last: names('Kuro Haya Tsuki Nami Ori Natsu Kiri', 'moto zawa shima hara mura uchi tani'),
  },
  {
    name: 'Ukraine',
    towns: ['Poltava', 'Odesa', 'Lviv'],
    tones: [0, 2],
    first: words('Taras Ostap Bohdan Maksym Danylo Yaroslav Nazar Artem'),
    last: names('Hryn Zaluzh Kovt Dubr Vyshn Loz Berez', 'enko enchuk ivskyi ovych uniak ytskyi ovenko'),
  },
  {
    name: 'Philippines',
    towns: ['Iloilo', 'Davao', 'Cebu'],
    tones: [2, 5],
    first: words('Jericho Rodel Arnel Crisanto Efren Jomar Danilo Rizal'),
    last: names('Maca Pana Dima Cata Maga Lina Sala', 'lintal rubay yaban gatan bulos ngayan sakay'),
  },
  {
    name: 'Germany',
    towns: ['Magdeburg', 'Hamburg', 'Dortmund'],
    tones: [0, 4],
    first: words('Jonas Emre Lukas Malik Finn Deniz Moritz Torben'),
    last: names('Stein Wolfs Brenn Eichen Linden Falken Buchen', 'berger ecker thaler bach horst rieder brink'),
  },
  {
    name: 'Ghana',
    towns: ['Accra', 'Kumasi', 'Tema'],
    tones: [6, 8],
    first: words('Kwame Kofi Yaw Ebo Nii Kojo Fiifi Kwesi'),
    last: names('Asa Boa Opo Ofo Ado Ode Ana', 'nsah kwa fori tey mpong kye du'),
  },
  {
    name: 'Argentina',
    towns: ['Rosario', 'Mendoza', 'Salta'],
    tones: [0, 4],
    first: words('Lautaro Facundo Ezequiel Ramiro Gonzalo Nahuel Bruno Matías'),
    last: names('Carra Ferra Bella Monte Casa Vale Pera', 'retti ssoni lucci nelli valle grande vera'),
  },
  {
    name: 'Kazakhstan',
    towns: ['Karaganda', 'Shymkent', 'Almaty'],
    tones: [1, 3],
    first: words('Daniyar Ruslan Yerbol Timur Aidos Marat Sanzhar Nurlan'),
    last: names('Zhuma Sadyk Aman Kair Tole Nurma Oraz', 'bekov galiyev bergenov tayev khanov murzin baev'),
  },
  {
    name: 'Poland',
    towns: ['Radom', 'Gdynia', 'Rzeszów'],
    tones: [0, 2],
    first: words('Kacper Wojtek Szymon Mateusz Igor Hubert Dawid Oskar'),
    last: names('Wierzb Zdroj Jastrzęb Olsz Dębn Rogal Lip', 'owiak ewicz ikowski ański ecki elski orski'),
  },
];

const NICKNAMES = [
  'The Lighthouse',
  'Iron Kettle',
  'Quiet Storm',
  'Two Bells',
  'The Carpenter',
  'Night Train',
  'The Professor',
  'Copper',
  'Short Fuse',
  'The Metronome',
  'Northwind',
  'Sandman',
  'The Postman',
  'Greyhound',
  'Thunderclap',
  'The Locksmith',
  'Red Line',
  'Hammerstone',
  'The Tailor',
  'Sunday Punch',
  'Razorwire',
  'The Anchor',
  'Bulldozer',
  'Silk',
  'Last Call',
  'The Surgeon',
  'Wildfire',
  'Ghost Step',
  'Stonecutter',
  'The Foreman',
  'Kid Velvet',
  'Tempest',
];

/**
 * Nothing here keeps a nickname from being drawn again for somebody else.
 */
export const nickname = (random: Random) => random.pick(NICKNAMES);

/** A boxer of a small card, known by the name alone. */
export function personName(random: Random): string {
  // Drawn once for both names, so that the first and the family name come from the same nation.
  const nation = random.pick(NATIONS);
  return `${random.pick(nation.first)} ${random.pick(nation.last)}`;
}
