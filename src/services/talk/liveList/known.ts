import { isSame } from '@/core/utils/isSame';

/** The two places where the same is kept. */
export type StoreName = 'service' | 'documents';

/** `at` is its place in the store's order: the service lists by arrival, the documents by the time of writing. */
export type Listed<Item> = { item: Item; at: number };

export type Post = { id: string; created_at: number; visible?: string };

type Entry<Item> = Partial<Record<StoreName, Listed<Item>>> & {
  /** As it shows, from all that is known of it. */
  item: Item;
  /** Written on this device, and in no store's list yet. */
  own?: { item: Item; storedAt: number };
  /** A store had it and has it no more. The other one may take a while. */
  isGone?: boolean;
  /** There is no document that could tell when it was written. */
  isDated?: boolean;
};

type Range = { bottom: number; top?: number; isPart?: boolean };

/** The service knows best, but for the time of writing; and hidden is what either has hidden. */
function join<Item extends Post>({ own, documents, service, item }: Entry<Item>): Item {
  const isHidden = [documents, service].some((listed) => listed?.item.visible === 'invisible');
  const joined = {
    ...own?.item,
    ...documents?.item,
    ...service?.item,
    ...(documents && { created_at: documents.item.created_at }),
    ...(isHidden && { visible: 'invisible' }),
  } as Item;
  // Unchanged, it stays the same record.
  return isSame(item, joined) ? item : joined;
}

/** What is known of a list, whichever store has told it. */
export function createKnown<Item extends Post>() {
  const entries = new Map<string, Entry<Item>>();

  function set(id: string, changed: Entry<Item>): void {
    if (changed.documents || changed.service || changed.own) entries.set(id, { ...changed, item: join(changed) });
    else entries.delete(id);
  }

  return {
    size: (): number => entries.size,
    items: (): Item[] => [...entries.values()].filter(({ isGone }) => !isGone).map(({ item }) => item),
    /** Those whose documents have yet to tell when they were written, among what has arrived since. */
    undated: (since: number): string[] =>
      [...entries]
        .filter(([, { service, documents, isDated, isGone }]) => service && !documents && !isDated && !isGone)
        .filter(([, { item }]) => item.created_at >= since)
        .map(([id]) => id),
    date(id: string, item: Item | undefined): void {
      const entry = entries.get(id);
      if (entry)
        set(id, { ...entry, isDated: true, documents: entry.documents ?? (item && { item, at: item.created_at }) });
    },
    count: (store: StoreName): number => [...entries.values()].filter((entry) => entry[store]).length,

    /**
     * Takes all that a store has between two places: what it had there and has no more is gone, unless only a part of
     * it is followed.
     */
    take(store: StoreName, listed: readonly Listed<Item>[], { bottom, top = Infinity, isPart = false }: Range): void {
      const ids = new Set(listed.map(({ item }) => item.id));
      for (const [id, entry] of entries) {
        const { at = NaN } = entry[store] ?? {};
        // Of those in one moment with the last one some may be on the next page.
        if (!(at > bottom && at < top) || ids.has(id)) continue;
        set(id, { ...entry, [store]: undefined, ...(!isPart && { own: undefined, isGone: true }) });
      }
      for (const { item, at } of listed) {
        if (at < bottom) continue;
        const known = entries.get(item.id);
        const told = { item: { ...known?.[store]?.item, ...item }, at };
        set(item.id, { item, ...known, own: undefined, [store]: told });
      }
    },

    /** Shows what is on its way, from the press on. */
    addOwn(item: Item): void {
      const known = entries.get(item.id);
      // Another try bears the same id.
      if (!known || known.isGone) set(item.id, { item, own: { item, storedAt: Infinity } });
    },
    storeOwn(id: string): void {
      const entry = entries.get(id);
      if (entry?.own) entry.own.storedAt = Date.now();
    },
    /** What a store had by then, and no list shows, was removed by somebody. */
    settleOwn(askedAt: number): void {
      for (const [id, { own }] of entries) if (own && own.storedAt < askedAt) entries.delete(id);
    },

    /** Shows at once what becomes of an item; nothing when it is gone. */
    change(id: string, change: (item: Item) => Item | undefined): void {
      const entry = entries.get(id);
      if (!entry) return;
      const changed = (listed?: Listed<Item>) => {
        const item = listed && change(listed.item);
        return item && { ...listed, item };
      };
      if (!change(entry.item)) set(id, { ...entry, own: undefined, isGone: true });
      else set(id, { ...entry, documents: changed(entry.documents), service: changed(entry.service) });
    },
  };
}

export type Known<Item extends Post> = ReturnType<typeof createKnown<Item>>;
