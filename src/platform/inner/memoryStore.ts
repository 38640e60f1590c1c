import { createListeners } from './listeners';

export type StoredValue = string | number | boolean;

export type KeyValueStore = {
  /** Throws for a value that is none of the three kinds, rather than storing its name. */
  set(key: string, value: StoredValue): void;
  getString(key: string): string | undefined;
  getNumber(key: string): number | undefined;
  getBoolean(key: string): boolean | undefined;
  contains(key: string): boolean;
  delete(key: string): void;
  getAllKeys(): string[];
  clearAll(): void;
  addOnValueChangedListener(listener: (key: string) => void): { remove(): void };
};

export type KeyValueOptions = {
  /** Keys whose values can be had again: they make room when the device is full. */
  disposable?: (key: string) => boolean;
};

/** A store over a map; `onChange` hears of every write and removal. */
export function createMemoryStore(
  values: Map<string, StoredValue>,
  onChange: (key: string) => void = () => {},
): KeyValueStore {
  const listeners = createListeners<string>();
  const changed = (key: string) => {
    onChange(key);
    listeners.emit(key);
  };
  const remove = (key: string) => {
    if (values.delete(key)) changed(key);
  };
  return {
    set(key, value) {
      if (typeof value !== 'string' && typeof value !== 'number' && typeof value !== 'boolean') {
        throw new TypeError(`No storable value for "${key}"`);
      }
      values.set(key, value);
      changed(key);
    },
    getString(key) {
      const value = values.get(key);
      return typeof value === 'string' ? value : undefined;
    },
    getNumber(key) {
      const value = values.get(key);
      return typeof value === 'number' ? value : undefined;
    },
    getBoolean(key) {
      const value = values.get(key);
      return typeof value === 'boolean' ? value : undefined;
    },
    contains: (key) => values.has(key),
    delete: remove,
    getAllKeys: () => [...values.keys()],
    clearAll() {
      for (const key of [...values.keys()]) remove(key);
    },
    addOnValueChangedListener: listeners.add,
  };
}
