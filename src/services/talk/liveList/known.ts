import { isSame } from '@/core/utils/isSame';
import { isApiAuthorUid, type ServiceId, type RemarkId } from '../ids';
import { strictest, type Visible } from '../visibility';
import { createInOrder } from './inOrder';

/** The two places where the same is kept. */
export type StoreName = 'service' | 'documents';

/** `at` is its place in the store's order: the service lists by arrival, the documents by the time of writing. */
export type Listed<Item> = {
  item: Item;
  at: number;
  /** What the service has bears an id of its own, and shows under its document's if one person wrote both. */
  record?: { id: ServiceId; shownId: () => RemarkId };
};

export type Remark = {
  id: RemarkId;
  uid?: string;
  created_at: number;
  visible?: Visible;
  comment?: string;
  message?: string;
  likes?: number;
  likeCount?: number;
};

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

type Range = { bottom: number; top?: number };

type Told<Item> = Pick<Entry<Item>, StoreName>;

const isOfOneAuthor = <Item extends Remark>({ documents, service }: Told<Item>): boolean =>
  !documents || !service || documents.item.uid === service.item.uid;

/**
 * The service knows best, but for the time of writing; of a record that doesn't name the author only the likes count.
 * Hidden or deleted is what either has hidden or deleted.
 */
function join<Item extends Remark>({ own, documents, service, item }: Entry<Item>): Item {
  const isOfOne = isOfOneAuthor({ documents, service });
  // Who repeats somebody's words doesn't hide them.
  const moderated = isOfOne || isApiAuthorUid(service?.item.uid) ? [documents, service] : [documents];
  const visible = strictest(...moderated.map((listed) => listed?.item.visible));
  const { likes, likeCount } = service?.item ?? {};
  const joined = {
    ...own?.item,
    ...documents?.item,
    ...(isOfOne
      ? service?.item
      : { ...(likes !== undefined && { likes }), ...(likeCount !== undefined && { likeCount }) }),
    ...(documents && { created_at: documents.item.created_at }),
    ...(visible && { visible }),
  } as Item;
  // Unchanged, it stays the same record.
  return isSame(item, joined) ? item : joined;
}

const itemOf = <Item>(entry: Entry<Item> | undefined): Item | undefined => (entry?.isGone ? undefined : entry?.item);

/** What is known of a list, whichever store has told it. `onLetGo` hears of what isn't any more, or isn't taken. */
export function createKnown<Item extends Remark>(
  compare: (a: Item, b: Item) => number,
  onLetGo: (ids: readonly RemarkId[]) => void = () => {},
) {
  const entries = new Map<RemarkId, Entry<Item>>();
  /** Those that aren't gone. */
  const ordered = createInOrder(compare);

  function replace(id: RemarkId, next: Entry<Item> | undefined): void {
    const [before, after] = [itemOf(entries.get(id)), itemOf(next)];
    if (next) entries.set(id, next);
    else entries.delete(id);
    if (before === after) return;
    if (before) ordered.remove(before);
    if (after) ordered.add(after);
  }

  function set(id: RemarkId, changed: Entry<Item>): void {
    const isKnown = changed.documents || changed.service || changed.own;
    replace(id, isKnown ? { ...changed, item: join(changed) } : undefined);
  }

  const keyOf = ({ item, record }: Listed<Item>): string => record?.id ?? item.id;

  function put(store: StoreName, told: Listed<Item>): void {
    const id = told.record?.shownId() ?? told.item.id;
    const known = entries.get(id);
    const before = known?.[store];
    const item = { ...(before && keyOf(before) === keyOf(told) && before.item), ...told.item, id };
    set(id, { item, ...known, own: undefined, [store]: { ...told, item } });
  }

  /** By now it may be known that somebody else wrote what a record names. */
  function part(): void {
    const parted = [...entries].filter(([id, { service }]) => service?.record && service.record.shownId() !== id);
    for (const [id, { service, ...others }] of parted) {
      set(id, others);
      if (service) put('service', service);
    }
  }

  return {
    size: (): number => entries.size,
    /** In their order. */
    items: (): readonly Item[] => ordered.items,
    has: (id: RemarkId): boolean => itemOf(entries.get(id)) !== undefined,
    /** Those whose documents have yet to tell when they were written, among what has arrived since. */
    undated: (since: number): { item: Item; record?: ServiceId }[] =>
      [...entries.values()]
        .filter(({ service, documents, isDated, isGone }) => service && !documents && !isDated && !isGone)
        .filter(({ item }) => item.created_at >= since)
        .map(({ item, service }) => ({ item, record: service?.record?.id })),
    date(id: RemarkId, item?: Item): void {
      part();
      const entry = entries.get(id);
      if (entry) set(id, { ...entry, isDated: true });
      if (item && !entry?.documents) put('documents', { item, at: item.created_at });
    },
    /** How many a store has told between two places, both included. */
    count(store: StoreName, bottom = -Infinity, top = Infinity): number {
      let count = 0;
      for (const { [store]: told } of entries.values()) if (told && told.at >= bottom && told.at <= top) count += 1;
      return count;
    },
    /**
     * Forgets what each store will tell again when it is read on from these moments. What was deleted stays: otherwise
     * the other store's copy would come back, or somebody else's text take its place.
     */
    letGo(bottoms: Record<StoreName, number>): void {
      const isBelow = (entry: Entry<Item>, store: StoreName) => !entry[store] || entry[store].at < bottoms[store];
      const isNeeded = ({ isGone, own, item }: Entry<Item>) => isGone || own || item.visible === 'deleted';
      const ids = [...entries]
        .filter(([, entry]) => !isNeeded(entry) && isBelow(entry, 'service') && isBelow(entry, 'documents'))
        .map(([id]) => id);
      for (const id of ids) replace(id, undefined);
      if (ids.length) onLetGo(ids);
    },
    /** When the oldest was written that no store has yet. */
    oldestOwn: (): number => {
      let oldest = Infinity;
      for (const { own } of entries.values()) if (own) oldest = Math.min(oldest, own.item.created_at);
      return oldest;
    },

    /** Takes all that a store has between two places: what it had there and has no more is gone. */
    take(store: StoreName, listed: readonly Listed<Item>[], { bottom, top = Infinity }: Range): void {
      part();
      const keys = new Set(listed.map(keyOf));
      for (const [id, entry] of entries) {
        const { [store]: told } = entry;
        // Of those in one moment with the last one some may be on the next page.
        if (!told || !(told.at > bottom && told.at < top) || keys.has(keyOf(told))) continue;
        const isGone = store === 'documents' || isOfOneAuthor(entry);
        set(id, { ...entry, [store]: undefined, ...(isGone && { own: undefined, isGone }) });
      }
      for (const told of listed) if (told.at >= bottom) put(store, told);
      const older = listed.filter(({ at }) => at < bottom).map(({ item, record }) => record?.shownId() ?? item.id);
      const unknown = older.filter((id) => !entries.has(id));
      if (unknown.length) onLetGo(unknown);
    },

    /** Shows what is on its way, from the press on. */
    addOwn(item: Item): void {
      const known = entries.get(item.id);
      // Another try bears the same id.
      if (!known || known.isGone) set(item.id, { item, own: { item, storedAt: Infinity } });
    },
    storeOwn(id: RemarkId): void {
      const entry = entries.get(id);
      if (entry?.own) entry.own.storedAt = Date.now();
    },
    /** What a store had by then, and a list that reaches back to `bottom` doesn't show, was removed by somebody. */
    settleOwn(askedAt: number, bottom = -Infinity): void {
      for (const [id, { own }] of entries)
        if (own && own.storedAt < askedAt && own.item.created_at > bottom) replace(id, undefined);
    },

    /** Shows at once what becomes of an item; nothing when it is gone. */
    change(id: RemarkId, change: (item: Item) => Item | undefined): void {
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

export type Known<Item extends Remark> = ReturnType<typeof createKnown<Item>>;
