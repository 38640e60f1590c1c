/** Made-up data are drawn from names, so that a record looks the same at every start. */
export type Random = {
  /** From 0 up to, not including, 1. */
  next(): number;
  /** A whole number; both ends are included. */
  int(from: number, to: number): number;
  pick<T>(list: readonly T[]): T;
  chance(share: number): boolean;
  shuffle<T>(list: readonly T[]): T[];
};

export function hash(...parts: Array<string | number>): number {
  let value = 0x811c9dc5;
  for (const character of parts.join('|')) {
    value = Math.imul(value ^ character.charCodeAt(0), 0x01000193);
  }
  value = Math.imul(value ^ (value >>> 16), 0x85ebca6b);
  value = Math.imul(value ^ (value >>> 13), 0xc2b2ae35);
  return (value ^ (value >>> 16)) >>> 0;
}

export function random(...parts: Array<string | number>): Random {
  let state = hash(...parts);
  const next = () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let value = Math.imul(state ^ (state >>> 15), state | 1);
    value ^= value + Math.imul(value ^ (value >>> 7), value | 61);
    return ((value ^ (value >>> 14)) >>> 0) / 4294967296;
  };
  const int = (from: number, to: number) => from + Math.floor(next() * (to - from + 1));
  return {
    next,
    int,
    pick: (list) => list[int(0, list.length - 1)]!,
    chance: (share) => next() < share,
    shuffle(list) {
      const result = [...list];
      for (let index = result.length - 1; index > 0; index--) {
        const other = int(0, index);
        [result[index], result[other]] = [result[other]!, result[index]!];
      }
      return result;
    },
  };
}

const hex = (value: number, length: number) => value.toString(16).padStart(length, '0').slice(-length);

/** A version 4 uuid that carries the record's id, so that a record is found by either. */
export function uuidOf(kind: string, id: number): string {
  const head = hex(hash(kind, id), 8);
  const middle = hash(id, kind);
  const low = (id ^ hash(kind)) >>> 0;
  return `${head}-${hex(middle, 4)}-4${hex(middle >>> 16, 3)}-a${hex(middle >>> 4, 3)}-${hex(hash(low, kind), 4)}${hex(low, 8)}`;
}

/** The id behind an id or a uuid of that kind; undefined when it is neither. */
export function idOf(kind: string, key: string): number | undefined {
  if (/^\d{1,9}$/.test(key)) return Number(key);
  const uuid = key.toLowerCase();
  const id = (parseInt(uuid.slice(-8), 16) ^ hash(kind)) >>> 0;
  return uuidOf(kind, id) === uuid ? id : undefined;
}

const VIDEO_CHARACTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

export function youtubeUrl(...parts: Array<string | number>): string {
  const { pick } = random('video', ...parts);
  return `https://www.youtube.com/watch?v=${Array.from({ length: 11 }, () => pick([...VIDEO_CHARACTERS])).join('')}`;
}
