/*
 * Keeps settings as texts in one key-value store, with typed readers above it and Jotai atoms on
 * top. The readers go through `getCustomValue`, so a missing or unparsable text comes out as
 * undefined and an atom falls back to its default. An atom runs its effects in order: those with
 * `read` give its first value, those with `write` store each later one. A direct `setValue`
 * doesn't reach an atom that already holds its value.
 */
import { atom, type WritableAtom } from 'jotai';
import { atomWithLazy, RESET } from 'jotai/utils';
import { createKeyValueStore } from '@/platform/keyValue';

export const persistedStore = createKeyValueStore('settings');

/** Texts are stored as they are, everything else as JSON. */
export function setValue(key: string, value: unknown): void {
  // `JSON.stringify` throws on a cycle or a BigInt, and the store may throw when it is full.
  try {
    const text = typeof value === 'string' ? value : JSON.stringify(value);
    persistedStore.set(key, text);
  } catch {
    // The value stays as it was; the next launch sees the old one.
  }
}

/** Nothing when the key is missing or its text can't be parsed. */
export function getCustomValue<T>(key: string, parse: (text: string) => T): T | undefined {
  const text = persistedStore.getString(key);
  if (text === undefined) return undefined;
  try {
    return parse(text);
  } catch (error) {
    if (__DEV__) console.warn(key, error);
    return undefined;
  }
}

function parseBoolean(text: string): boolean {
  const value: unknown = JSON.parse(text);
  if (typeof value !== 'boolean') throw new Error(`not a boolean: ${text}`);
  return value;
}

function parseObject<T>(text: string): T {
  const value: unknown = JSON.parse(text);
  // Null and arrays have the type 'object' too, so both pass; `parseArray` is the stricter one.
  if (typeof value !== 'object') throw new Error('Received not an object');
  return value as T;
}

function parseArray<T>(text: string): T {
  const value: unknown = JSON.parse(text);
  if (!Array.isArray(value)) throw new Error('Received not an array');
  return value as T;
}

export const getBoolean = (key: string) =>
  getCustomValue(key, (text) => {
    try {
      return parseBoolean(text);
    } catch (error) {
      // Broken JSON keeps its own error; a text that parses to something else, such as `1`, gets
      // one that names the key.
      throw error instanceof SyntaxError ? error : new Error(`Invalid boolean for ${key}: ${text}`);
    }
  });
export const getString = (key: string) => getCustomValue(key, (text) => text);
/**
 * `Number` doesn't throw on a text: `abc` gives NaN, so there is no warning.
 */
export const getNumber = (key: string) => getCustomValue(key, Number);
export const getObject = <T = Record<string, unknown> | null>(key: string) => getCustomValue(key, parseObject<T>);

type ReadEffect<T> = { read: (key: string) => T | undefined };
type WriteEffect = { write: (key: string, value: unknown) => void };
type AtomEffect<T> = ReadEffect<T> | WriteEffect;

export type PersistedAtom<T> = WritableAtom<T, [T | typeof RESET | ((previous: T) => T)], void>;

/** What an atom does with its key when it is first used and whenever it is set. */
export const getsAsync = {
  getAsyncBoolean: { read: getBoolean },
  getAsyncNumber: { read: getNumber },
  getAsyncString: { read: getString },
  getAsyncObject: { read: getObject },
  getAsyncArray: { read: <T>(key: string) => getCustomValue(key, parseArray<T>) },
  createAsyncEffect: <T>(reader: (key: string) => T | undefined): ReadEffect<T> => ({ read: reader }),
  createGetCustomEffect: <T>(compute: (key: string) => T): ReadEffect<T> => ({ read: compute }),
  setAsyncValue: { write: setValue },
};

/** An atom that keeps its value on the device under `key`; a reset forgets it. */
export function createLocalStorageAtom<T>(key: string, defaultValue: T, effects: AtomEffect<T>[]): PersistedAtom<T> {
  const first = (): T => {
    let value = defaultValue;
    for (const effect of effects) {
      const read = 'read' in effect ? effect.read(key) : undefined;
      // The last effect that finds something wins; the default stays only when none does.
      if (read !== undefined) value = read;
    }
    return value;
  };
  // Lazy, so that the device is read when a Jotai store first needs the value, not when the atom
  // is made.
  const base = atomWithLazy(first);
  const persisted: PersistedAtom<T> = atom(
    (get) => get(base),
    (get, set, update) => {
      if (update === RESET) {
        // The write effects don't run on a reset: they would store the default under the key that
        // is to be forgotten.
        set(base, defaultValue);
        persistedStore.delete(key);
        return;
      }
      const value = typeof update === 'function' ? (update as (previous: T) => T)(get(base)) : (update as T);
      set(base, value);
      for (const effect of effects) if ('write' in effect) effect.write(key, value);
    },
  );
  persisted.debugLabel = key;
  return persisted;
}
