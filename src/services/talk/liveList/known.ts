import { isSame } from '@/core/utils/isSame';

/** The two places where the same is kept. */
export type StoreName = 'service' | 'documents';

/** Where a store goes on with what is older. */
export type Place = { cursor: string } | { before: number };

/** `at` is its place in the store's order. That isn't the order shown: the clocks of those who write differ. */
export type Listed<Item> = {
  item: Item;
  at: number;
  /** Written on this device, and not confirmed. */
  isPending?: boolean;
};

export type Page<Item> = {
  /** Newest first, hidden ones too. */
  items: readonly Listed<Item>[];
  /** Absent when there is nothing older. */
  next?: Place;
  /** It holds all that is wanted of the store, in whatever order. */
  isWhole?: boolean;
};

type Entry<Item> = {
  item: Item;
  /** Where the stores list it. What only the device remembers is in none. */
  at: Partial<Record<StoreName, number>>;
  /** Since when a store has what was written here and isn't listed yet. */
  storedAt?: number;
};

/** A part of a store's order in which nothing is missing. */
type Range = { newest: number; oldest: number; next?: Place };

type Post = { created_at: number; visible?: string };

const bottomOf = ({ items, next }: Page<unknown>, top = Infinity): number =>
  next ? items.reduce((oldest, { at }) => Math.min(oldest, at), top) : -Infinity;

/**
 * All that is known of a list, and which parts of it are known to be complete. Only what a store lists says where a
 * part begins or ends; own posts, and what the device remembers, say nothing about it.
 */
export function createKnown<Item extends Post>(keyOf: (item: Item) => string) {
  const entries = new Map<string, Entry<Item>>();
  /** Newest first. */
  let ranges: Record<StoreName, Range[]> = { service: [], documents: [] };
  /** Where the list can be cut off: what lies before it comes again. */
  let mark: { store: StoreName; at: number; next: Place } | undefined;

  const isOwn = ({ storedAt }: Entry<Item>) => storedAt !== undefined;
  const isRemembered = (entry: Entry<Item>) =>
    !isOwn(entry) && entry.at.service === undefined && entry.at.documents === undefined;
  const placeOf = ({ at, item }: Entry<Item>, store: StoreName) => at[store] ?? item.created_at;

  /** The service knows best, but for what only the documents tell. Unchanged, it stays the same record. */
  function join({ item, at }: Entry<Item>, came: Item, store: StoreName): Item {
    const isLesser = store === 'documents' && at.service !== undefined;
    const joined = isLesser ? { ...came, ...item, visible: came.visible ?? item.visible } : { ...item, ...came };
    return isSame(item, joined) ? item : joined;
  }

  function list(store: StoreName, { item, at, isPending }: Listed<Item>): void {
    const key = keyOf(item);
    const old = entries.get(key);
    // Its write may still be refused.
    if (isPending && old?.storedAt === Infinity) return;
    entries.set(key, { item: old ? join(old, item, store) : item, at: { ...old?.at, [store]: at } });
  }

  /** Takes what a store has between two places: what isn't there is gone, unless only a part of it was wanted. */
  function listAll(
    store: StoreName,
    items: readonly Listed<Item>[],
    top: number,
    bottom: number,
    isPart = false,
  ): void {
    const keys = new Set(items.map(({ item }) => keyOf(item)));
    for (const [key, entry] of entries) {
      if (keys.has(key) || isOwn(entry)) continue;
      const at = isRemembered(entry) ? entry.item.created_at : entry.at[store];
      if (at === undefined || at <= bottom || at > top || (at === top && !isRemembered(entry))) continue;
      // What the service has told besides stays.
      if (isPart && entry.at.service !== undefined) entries.set(key, { ...entry, at: { service: entry.at.service } });
      else entries.delete(key);
    }
    for (const listed of items) list(store, listed);
  }

  /** Takes away what lies before a place. */
  function cut(store: StoreName, at: number, next: Place | undefined): void {
    for (const [key, entry] of entries) if (!isOwn(entry) && placeOf(entry, store) < at) entries.delete(key);
    ranges = { service: [], documents: [], [store]: [{ newest: ranges[store][0]?.newest ?? at, oldest: at, next }] };
    mark = undefined;
  }

  const holeIn = (store: StoreName): Place | undefined => {
    const [first] = ranges[store];
    if (!first?.next) return undefined;
    const isBelow = (entry: Entry<Item>) => !isOwn(entry) && placeOf(entry, store) < first.oldest;
    return [...entries.values()].some(isBelow) ? first.next : undefined;
  };

  return {
    items: (): Item[] => Array.from(entries.values(), ({ item }) => item),
    size: (): number => entries.size,
    isListed: (store: StoreName): boolean => ranges[store].length > 0,

    /**
     * Takes the newest page of a store, or the one that goes on at `from`: what it should hold and doesn't is gone.
     * False when the list no longer goes on there.
     */
    take(store: StoreName, { items, next, isWhole }: Page<Item>, from?: Place): boolean {
      const index = from ? ranges[store].findIndex((range) => range.next === from) : 0;
      if (index < 0) return false;
      const above = from && ranges[store][index];
      // Somebody reads at the early end.
      if (above && above === ranges[store].at(-1)) mark = undefined;
      const top = above ? above.oldest : Infinity;
      const bottom = isWhole ? -Infinity : bottomOf({ items, next }, top);
      listAll(store, items, top, bottom, isWhole && next !== undefined);
      const confirmed = items.filter(({ isPending }) => !isPending);
      const newest = above?.newest ?? confirmed.reduce((latest, { at }) => Math.max(latest, at), bottom);
      const range = { newest, oldest: bottom, next };
      let lower = isWhole ? [] : ranges[store].slice(from ? index + 1 : 0);
      for (; lower[0] && range.oldest < lower[0].newest; lower = lower.slice(1)) {
        if (lower[0].oldest <= range.oldest) Object.assign(range, { oldest: lower[0].oldest, next: lower[0].next });
      }
      ranges[store] = [...ranges[store].slice(0, from ? index : 0), range, ...lower];
      if (!from && next && !isWhole) mark ??= { store, at: bottom, next };
      return true;
    },

    /** Adds what arrived late, with a time among those known. What is older comes with its page. */
    addLate(store: StoreName, items: readonly Listed<Item>[]): void {
      const oldest = ranges[store].at(-1)?.oldest ?? Infinity;
      for (const listed of items) if (listed.at >= oldest) list(store, listed);
    },

    /** Adds what the documents have besides, behind the oldest that the service lists. */
    addBeyond: (items: readonly Listed<Item>[]) => items.forEach((listed) => list('documents', listed)),

    /** Adds what the device knew of a list, for as long as no store tells. */
    remember(items: readonly Listed<Item>[]): void {
      for (const { item, at, isPending } of items) {
        const key = keyOf(item);
        if (!entries.has(key)) entries.set(key, { item, at: isPending ? { documents: at } : {} });
      }
    },

    forgetRemembered(): void {
      for (const [key, entry] of entries) if (isRemembered(entry)) entries.delete(key);
    },

    /** Takes once more what is known of the service below `top`. Gives where that goes on, if it does. */
    check(page: Page<Item>, top = Infinity): { place: Place; top: number } | undefined {
      const end = ranges.service.at(-1)?.oldest ?? Infinity;
      const bottom = Math.max(bottomOf(page, top), end);
      const known = page.items.filter(({ at }) => at >= end);
      if (top < Infinity) listAll('service', known, top, bottom);
      return page.next && bottom > end ? { place: page.next, top: bottom } : undefined;
    },

    /** Where something is missing between what is known; nothing when it has no hole. */
    hole(store: StoreName): Place | undefined {
      const hole = holeIn(store);
      if (!hole) ranges[store] = ranges[store].slice(0, 1);
      return hole;
    },
    /** So much is missing that the list begins anew below the newest part. */
    giveUpHole(store: StoreName): void {
      const [first] = ranges[store];
      if (first) cut(store, first.oldest, first.next);
    },
    /** Where the list goes on; nothing when its oldest item is there. */
    end: (store: StoreName): Place | undefined => ranges[store].at(-1)?.next,

    /** The documents stand in: what the service has told until now needn't be loaded once more. */
    lend(): void {
      // Above the last part something may be missing.
      const { newest: top = 0, oldest: bottom = 0 } = ranges.service.at(-1) ?? {};
      const times = [...entries.values()]
        .filter(({ at: { service } }) => service !== undefined && service >= bottom && service <= top)
        .map(({ item }) => item.created_at);
      if (!times.length) return;
      const oldest = times.reduce((least, time) => Math.min(least, time));
      const newest = times.reduce((most, time) => Math.max(most, time));
      ranges.documents = [{ newest, oldest, next: { before: oldest } }];
    },

    /** Lets the early part of a long list go, once more than `most` have come since it was marked. */
    forgetEarly(most: number): void {
      if (!mark || holeIn(mark.store)) return;
      const { store, at, next } = mark;
      let later = 0;
      for (const entry of entries.values()) later += Number(placeOf(entry, store) >= at);
      if (later > most) cut(store, at, next);
    },

    /** Shows what is on its way, from the press on. */
    addOwn: (item: Item) => void entries.set(keyOf(item), { item, at: {}, storedAt: Infinity }),
    /** A store has it, so it is as good as what is listed. */
    storeOwn(key: string): void {
      const entry = entries.get(key);
      if (entry && isOwn(entry)) entries.set(key, { ...entry, storedAt: Date.now() });
    },
    /** Something isn't stored anywhere yet. */
    isSending: (): boolean => [...entries.values()].some(({ storedAt }) => storedAt === Infinity),
    /** After a look of `askedAt`: what a store had before it and doesn't list was removed by somebody. */
    settleOwn(store: StoreName, askedAt: number): void {
      const [first] = ranges[store];
      // Of a list by another order than time only a part is followed.
      const isPart = first?.oldest === -Infinity && first.next;
      if (!first || isPart || holeIn(store)) return;
      const oldest = store === 'documents' ? first.oldest : -Infinity;
      for (const [key, { storedAt = Infinity, item }] of entries) {
        if (storedAt < askedAt && item.created_at > oldest) entries.delete(key);
      }
    },
    forgetOwn(): void {
      for (const [key, entry] of entries) if (isOwn(entry)) entries.delete(key);
    },

    change(key: string, change: (item: Item) => Item | undefined): void {
      const entry = entries.get(key);
      const item = entry && change(entry.item);
      if (entry && item) entries.set(key, { ...entry, item });
      else entries.delete(key);
    },
    clear(): void {
      entries.clear();
      ranges = { service: [], documents: [] };
      mark = undefined;
    },
  };
}
