import { createMMKV } from 'react-native-mmkv';
import { createMemoryStore, type KeyValueOptions, type KeyValueStore } from './memoryStore';

export type { KeyValueOptions, KeyValueStore } from './memoryStore';

export function createKeyValueStore(id: string, _options?: KeyValueOptions): KeyValueStore {
  try {
    const store = createMMKV({ id });
    return {
      set(key, value) {
        if (value == null) throw new TypeError(`No storable value for "${key}"`);
        store.set(key, value);
      },
      getString: (key) => store.getString(key),
      getNumber: (key) => store.getNumber(key),
      getBoolean: (key) => store.getBoolean(key),
      contains: (key) => store.contains(key),
      delete: (key) => void store.remove(key),
      getAllKeys: () => store.getAllKeys(),
      clearAll: () => store.clearAll(),
      addOnValueChangedListener: (listener) => store.addOnValueChangedListener(listener),
    };
  } catch {
    // A store that can't be opened costs its content, not the start.
    return createMemoryStore(new Map());
  }
}

export async function loadKeyValueStores(): Promise<void> {}
