import type { Texts } from './texts/index.ts';

export const MINUTE = 60_000;
export const DAY = 24 * 60 * MINUTE;

/** Production and staging hold different records; their ids never meet. */
export type Season = { name: 'live' | 'stage'; idBase: number; titleMark: string };

export const LIVE: Season = { name: 'live', idBase: 0, titleMark: '' };
export const STAGE: Season = { name: 'stage', idBase: 5_000_000, titleMark: '[Staging] ' };

/** What one answer depends on. */
export type View = {
  season: Season;
  now: number;
  texts: Texts;
  /** Address of this server as the client called it; pictures lie below it. */
  origin: string;
  /** The event that starts a few minutes after the service did. */
  soonId: number;
};

/** Days are counted from here, in UTC. */
const FIRST_DAY = Date.UTC(2020, 0, 1);

export const dayOf = (time: number) => Math.floor((time - FIRST_DAY) / DAY);
export const timeOf = (day: number) => FIRST_DAY + day * DAY;

/** Keeps what a function made for a key; the data are drawn from names, so they never go stale. */
export function remember<Key, Value>(create: (key: Key) => Value): (key: Key) => Value {
  const known = new Map<Key, Value>();
  return (key) => {
    let value = known.get(key);
    if (value === undefined) {
      value = create(key);
      known.set(key, value);
    }
    return value;
  };
}
