import { createMemoryStore, type KeyValueOptions, type KeyValueStore, type StoredValue } from './inner/memoryStore';

export type { KeyValueOptions, KeyValueStore } from './inner/memoryStore';

const DATABASE = 'corvane';
const TABLE = 'values';

type Entry = { store: string; key: string; value: StoredValue };

const contents = new Map<string, Map<string, StoredValue>>();
const stores = new Map<string, KeyValueStore>();
const disposable = new Map<string, (key: string) => boolean>();
/** Keys of each store whose values are still to be written. */
const waiting = new Map<string, Set<string>>();
let database: IDBDatabase | undefined;
let isFlushDue = false;

function contentOf(id: string): Map<string, StoredValue> {
  let content = contents.get(id);
  if (!content) contents.set(id, (content = new Map()));
  return content;
}

function makeRoom(): void {
  for (const [id, isDisposable] of disposable) {
    const store = stores.get(id);
    for (const key of store?.getAllKeys() ?? []) if (isDisposable(key)) store?.delete(key);
  }
}

/**
 * Each store has its own transaction, so that one that doesn't fit takes no other
 * with it. What doesn't fit and can't be had again is written once more after making room.
 */
function write(id: string, keys: Iterable<string>, isRetry = false): void {
  if (!database) return;
  const content = contentOf(id);
  try {
    const transaction = database.transaction(TABLE, 'readwrite');
    const table = transaction.objectStore(TABLE);
    transaction.onabort = () => {
      const needed = [...keys].filter((key) => !content.has(key) || !disposable.get(id)?.(key));
      if (isRetry || needed.length === 0) return;
      makeRoom();
      flush();
      write(id, needed, true);
    };
    for (const key of keys) {
      const value = content.get(key);
      if (value === undefined) table.delete([id, key]);
      else table.put({ store: id, key, value } satisfies Entry);
    }
    // At once: a page that closes keeps no transaction that waits for its end.
    transaction.commit();
  } catch {
    // The value stays in memory until the page closes.
  }
}

function flush(): void {
  isFlushDue = false;
  const due = [...waiting];
  waiting.clear();
  for (const [id, keys] of due) write(id, keys);
}

function remember(id: string, key: string): void {
  let keys = waiting.get(id);
  if (!keys) waiting.set(id, (keys = new Set()));
  keys.add(key);
  if (isFlushDue) return;
  isFlushDue = true;
  queueMicrotask(flush);
}

export function createKeyValueStore(id: string, options?: KeyValueOptions): KeyValueStore {
  if (options?.disposable) disposable.set(id, options.disposable);
  const known = stores.get(id);
  if (known) return known;
  const created = createMemoryStore(contentOf(id), (key) => remember(id, key));
  stores.set(id, created);
  return created;
}

function isEntry(value: unknown): value is Entry {
  const entry = value as Entry | null;
  return (
    typeof entry?.store === 'string' &&
    typeof entry.key === 'string' &&
    ['string', 'number', 'boolean'].includes(typeof entry.value)
  );
}

/** Fills the stores from the browser's database; without one they live until the page closes. */
export function loadKeyValueStores(): Promise<void> {
  return new Promise((resolve) => {
    try {
      const request = indexedDB.open(DATABASE, 1);
      request.onupgradeneeded = () => request.result.createObjectStore(TABLE, { keyPath: ['store', 'key'] });
      request.onerror = () => resolve();
      request.onblocked = () => resolve();
      request.onsuccess = () => {
        database = request.result;
        database.onversionchange = () => database?.close();
        const reading = database.transaction(TABLE).objectStore(TABLE).getAll();
        reading.onerror = () => resolve();
        reading.onsuccess = () => {
          for (const entry of reading.result) {
            if (isEntry(entry)) contentOf(entry.store).set(entry.key, entry.value);
          }
          resolve();
        };
      };
    } catch {
      resolve();
    }
  });
}
