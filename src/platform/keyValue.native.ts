import { createMMKV, type MMKV } from 'react-native-mmkv';
import { createMemoryStore, type KeyValueOptions, type KeyValueStore } from './inner/memoryStore';

export type { KeyValueOptions, KeyValueStore } from './inner/memoryStore';

const disposable = new Map<MMKV, (key: string) => boolean>();

function makeRoom(): void {
  for (const [store, isDisposable] of disposable) {
    for (const key of store.getAllKeys()) if (isDisposable(key)) store.remove(key);
    store.trim();
  }
}

export function createKeyValueStore(id: string, options?: KeyValueOptions): KeyValueStore {
  try {
    const store = createMMKV({ id });
    if (options?.disposable) disposable.set(store, options.disposable);
    return {
      set(key, value) {
        if (value == null) throw new TypeError(`No storable value for "${key}"`);
        try {
          store.set(key, value);
        } catch {
          makeRoom();
          try {
            store.set(key, value);
          } catch {
            // The device has no room at all: the next start sees the old value.
          }
        }
      },
      getString: (key) => store.getString(key),
      getNumber: (key) => store.getNumber(key),
      // It takes any text for true.
      getBoolean: (key) => (store.getString(key) ? undefined : store.getBoolean(key)),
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
