import { roster, type Boxer } from './boxers.ts';
import { DIVISIONS } from './catalog.ts';
import { remember, type Season } from './season.ts';
import { hash, random } from './seed.ts';

export type Pair = [Boxer, Boxer];

/**
 * Every day has eight evenings somewhere in the world, three hours apart, so that some event is always live. They are
 * counted through all days.
 */
export const EVENINGS = 8;
export const LAST_DAY = 6000;

/** Great evenings are listed for months, middle ones for weeks, small ones for a day or two. */
type Size = 'great' | 'middle' | 'small';

/** Shares of all evenings, each with those before it. */
export const GREAT = 0.12;
export const MIDDLE = 0.3;

export const notability = (season: Season, evening: number) => hash(season.name, 'notable', evening) / 4294967296;

/** The size of every evening and the how-manieth of its size it is. */
const programme = remember((season: Season) => {
  const counts: Record<Size, number> = { great: 0, middle: 0, small: 0 };
  const great: number[] = [];
  const evenings = Array.from({ length: LAST_DAY * EVENINGS }, (_, evening) => {
    const share = notability(season, evening);
    const size: Size = share < GREAT ? 'great' : share < MIDDLE ? 'middle' : 'small';
    if (size === 'great') great.push(evening);
    return { size, turn: counts[size]++ };
  });
  return { evenings, great };
});

/** The great evenings from that one on. */
export function greatEvenings(season: Season, from: number): readonly number[] {
  const { great } = programme(season);
  return great.slice(great.findIndex((evening) => evening >= from));
}

const ranked = remember((season: Season) =>
  DIVISIONS.map((_, division) => roster(season).filter((boxer) => boxer.division === division)),
);

/** Four neighbours in a ranking meet among themselves, in each round another way. */
const ROUNDS = [
  [0, 1, 2, 3],
  [0, 2, 1, 3],
  [0, 3, 1, 2],
] as const;

const fours = remember((season: Season) => {
  const draw = random(season.name, 'fours');
  const from = (...places: number[]) =>
    draw.shuffle(places.flatMap((place) => ranked(season).map((boxers) => boxers.slice(place, place + 4))));
  return { great: from(0, 8), middle: from(12, 16), small: from(4) };
});

/**
 * The main event of an evening. Nobody returns before nearly all others of his size of evening had theirs, so that no
 * list shows a boxer in two fights of the same weeks.
 */
export function mainEvent(season: Season, evening: number): Pair {
  const { size, turn } = programme(season).evenings[evening]!;
  const all = fours(season)[size];
  const round = ROUNDS[Math.floor(turn / (all.length * 2)) % ROUNDS.length]!;
  const slot = turn % (all.length * 2);
  // Six fours send their first pair, then their second.
  const four = all[Math.floor(slot / 12) * 6 + (slot % 6)]!;
  const first = Math.floor(slot / 6) % 2 ? 2 : 0;
  return [four[round[first]]!, four[round[first + 1]!]!];
}

/** Two who are in no main event of the programme. */
export function substitutes(season: Season, turn: number): Pair {
  const boxers = ranked(season)[turn % DIVISIONS.length]!;
  return [boxers[20]!, boxers[21]!];
}

const undercards = remember((season: Season) =>
  remember((turn: number) => {
    const draw = random(season.name, 'undercard', turn);
    return draw.shuffle(
      ranked(season).flatMap((boxers) => {
        const others = draw.shuffle(boxers.slice(12));
        return Array.from({ length: others.length >> 1 }, (_, index): Pair => [
          others[index * 2]!,
          others[index * 2 + 1]!,
        ]);
      }),
    );
  }),
);

export function underPair(season: Season, evening: number, bout: number, main: readonly Boxer[]): Pair {
  const pairs = undercards(season)(Math.floor(evening / 30)).filter(
    (pair) => !pair.some((boxer) => main.includes(boxer)),
  );
  return pairs[((evening % 30) * 3 + bout) % pairs.length]!;
}
