/*
 * Describes the people of the local data and works out when each one joined and what their
 * portrait looks like. Both results depend on the person's position in PEOPLE, found by id, so
 * they stay the same from one start to the next, apart from the passing of time.
 */
import { DAY } from '../content/season.ts';
import { addressOf } from '../content/pictures/svg.ts';

export type Person = {
  /**
   * Has to be unique: the searches by id take the first match.
   */
  id: string;
  /**
   * May be empty, as for somebody who shares no name; portraitOf then gives no picture.
   */
  name: string;
  email: string;
  /** What makes this person worth signing in as; the others only talk. */
  about?: string;
  bio?: string;
  isAdmin?: boolean;
  /** Length of a ban or a mute that is in force when the data are made, in days. */
  ban?: number;
  mute?: number;
  /** Writes messages and comments. */
  isTalkative?: boolean;
  /** Has no documents before the first sign-in. */
  isNew?: boolean;
};

/**
 * The order is part of the data. An entry put in the middle shifts the join date, colour and
 * missing portraits of those after it, so new people fit best at the end.
 */
export const PEOPLE: readonly Person[] = [
  {
    id: 'nora',
    name: 'Nora Quillfeather',
    email: 'nora@corvane.example',
    about: 'administrator',
    bio: 'Keeps the lights on and the comments friendly.',
    isAdmin: true,
    isTalkative: true,
  },
  {
    id: 'mia',
    name: 'Mia Sandoverre',
    email: 'mia@mail.example',
    about: 'fan with a full history',
    bio: 'Southpaw at heart. Sunday cards, strong tea, and a scorecard for every main event since 2019.',
    isTalkative: true,
  },
  { id: 'rex', name: 'Rex Barlowmint', email: 'rex@mail.example', about: 'banned', ban: 360, isTalkative: true },
  { id: 'tom', name: 'Tom Okaforde', email: 'tom@mail.example', about: 'muted', mute: 1, isTalkative: true },
  { id: 'lena', name: 'Lena Frischholt', email: 'lena@mail.example', about: 'first sign-in', isNew: true },
  {
    id: 'ivo',
    name: '',
    email: 'q7x2k9@privaterelay.appleid.com',
    about: 'Somebody with a hidden address',
    isNew: true,
  },
  { id: 'hiro', name: 'Hiro Takemitsuda', email: 'hiro@mail.example', about: 'fan', isTalkative: true },
  { id: 'salma', name: 'Salma Bennarrouch', email: 'salma@mail.example', isTalkative: true },
  { id: 'dario', name: 'Dario Velluzzine', email: 'dario@mail.example', isTalkative: true },
  { id: 'june', name: 'June Ashcombe-Pyle', email: 'june@mail.example', isTalkative: true },
  { id: 'pavlo', name: 'Pavlo Horobenko', email: 'pavlo@mail.example', isTalkative: true },
  { id: 'camille', name: 'Camille Roussignac', email: 'camille@mail.example', isTalkative: true },
];

/**
 * The newest of the old hands joined this long ago, and each further place in the list adds 43
 * days: index 0 gives 365 days, index 2 gives 365 + 86 = 451.
 */
const YEAR = 365 * DAY;

/** Old hands, and a few who are new. */
export const joinedAt = ({ id, isNew }: Person, now: number): number =>
  isNew ? now : now - YEAR - PEOPLE.findIndex((person) => person.id === id) * 43 * DAY;

/**
 * Hex digits without "#", which the template adds. The index wraps around, so the ninth person
 * gets the first colour again.
 */
const COLOURS = ['206CEF', 'C2410C', '0F766E', '7C3AED', 'B45309', 'BE185D', '4D7C0F', '0369A1'];

/**
 * Draws an SVG with the initials on a coloured ground. The person must be in PEOPLE, because index
 * -1 has no colour.
 */
export function portraitOf({ id, name }: Person): string | null {
  const index = PEOPLE.findIndex((person) => person.id === id);
  // Indexes 4 and 9 go without a portrait, as do people without a name, so the data also contain
  // accounts with no photo.
  if (!name || index % 5 === 4) return null;
  // "Camille Roussignac" gives "CR"; a third word would be cut off.
  const initials = name
    .split(' ')
    .map((word) => word[0])
    .join('')
    .slice(0, 2);
  const svg = [
    `<svg xmlns="http://www.w3.org/2000/svg" width="160" height="160"><rect width="160" height="160" fill="#${COLOURS[index % COLOURS.length]}"/>`,
    '<circle cx="80" cy="64" r="30" fill="#fff" opacity=".25"/><circle cx="80" cy="150" r="56" fill="#fff" opacity=".25"/>',
    `<text x="80" y="98" font-family="sans-serif" font-size="52" font-weight="700" text-anchor="middle" fill="#fff">${initials}</text></svg>`,
  ].join('');
  return addressOf(svg);
}
