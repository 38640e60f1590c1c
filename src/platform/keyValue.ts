import { createMemoryStore, type KeyValueOptions, type KeyValueStore } from './inner/memoryStore';

export type { KeyValueOptions, KeyValueStore } from './inner/memoryStore';

const stores = new Map<string, KeyValueStore>();

export function createKeyValueStore(id: string, _options?: KeyValueOptions): KeyValueStore {
  const known = stores.get(id);
  if (known) return known;
  const created = createMemoryStore(new Map());
  stores.set(id, created);
  return created;
}

/** Resolves when every store can be read; await it before the app's modules load. */
export async function loadKeyValueStores(): Promise<void> {}
