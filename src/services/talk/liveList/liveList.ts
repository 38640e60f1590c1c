import { atom } from 'jotai';
import { adminKeySelector } from '@/core/admin/flags';
import { store } from '@/core/store';
import { answerPatience } from '@/core/times';
import { onceMore } from '@/core/utils/onceMore';
import { getWriteMode, shouldReadMysql, shouldWriteFirebase } from '@/core/writeMode';
import { appState } from '@/platform/appState';
import { setChanged } from '../setChanged';
import { createDocumentsFeed } from './documentsFeed';
import { createKnown, type Page, type Place, type StoreName } from './known';
import type { ListData, ListOptions } from './options';
import { readPage } from './readPage';

/** So many pages that arrived unseen are loaded at once; the others come when the reader gets there. */
const MOST_MISSED_PAGES = 10;
/** So many pages without anything to show are passed over at once. */
const MOST_HIDDEN_PAGES = 10;
/** Of a long night the last so many stay at hand, or up to twice as many. */
const LONGEST_NIGHT = 2000;

type Post = { created_at: number; visible?: string };

export type LiveList<Item extends Post> = ReturnType<typeof createLiveList<Item>>;

/**
 * What people say in one place, kept up to date while somebody looks: by asking the service again and again, or by
 * listening to the documents, as the write mode says. Where both are written, the documents stand in while the service
 * has nothing to show or doesn't answer.
 */
export function createLiveList<Item extends Post>(options: ListOptions<Item>) {
  const { domain, service, documents, keyOf, isVisible, compare, keepLooking, remembered = [] } = options;
  const items = [...remembered].sort(compare);
  const state = atom<ListData<Item>>({ items, hasMore: false, loading: true, isKnown: false });
  const known = createKnown(keyOf);
  known.remember(remembered.map((item) => ({ item, at: item.created_at })));
  let source: StoreName | undefined;
  /** So many of the newest are wanted. */
  let size = 1;
  let viewers = 0;
  let screens = 0;
  let leave: (() => void) | undefined;
  /** How often the user has changed an item. */
  let changes = 0;
  /** Where the documents go on behind the service's oldest item; null once theirs is there. */
  let beyond: Place | null | undefined;
  /** How far down the known ones were looked at again. */
  let checked: ReturnType<typeof known.check>;
  let looks = 0;
  let loadingOlder: Promise<void> | undefined;
  let isFilling = false;
  /** Those who wait for a store to tell. */
  let waiting: (() => void)[] = [];

  state.onMount = () => {
    screens += 1;
    return () => void (screens -= 1);
  };

  /** Where older items come from. */
  function end(): { from: StoreName; place: Place } | undefined {
    const place = source && known.end(source);
    if (source && place) return { from: source, place };
    const goesOn = source === 'service' && documents.arrivals && shouldWriteFirebase(getWriteMode(domain));
    if (!goesOn || beyond === null) return undefined;
    const oldest = known.items().reduce((least, { created_at }) => Math.min(least, created_at), Infinity);
    return { from: 'documents', place: beyond ?? { before: oldest } };
  }

  function show(change: Partial<ListData<Item>> = {}): void {
    const isAdmin = store.get(adminKeySelector('isAdmin'));
    const items = known.items().filter((item) => isVisible(item, isAdmin));
    setChanged(state, { hasMore: isFilling || end() !== undefined, ...change, items: items.sort(compare) });
  }

  /** Loads what is missing between what is known. */
  async function fill(): Promise<void> {
    if (isFilling || !source || !known.hole(source)) return;
    isFilling = true;
    for (let pages = 0; viewers && source;) {
      const from = source;
      const hole = known.hole(from);
      if (!hole) break;
      if (pages >= MOST_MISSED_PAGES) {
        known.giveUpHole(from);
        if (from === 'documents') feed.beginAnew();
      } else {
        const page = await readPage(options, hole);
        // The next look tries again.
        if (!page) break;
        if (known.take(from, page, hole)) pages += 1;
      }
      show();
    }
    isFilling = false;
    show();
  }

  function take(from: StoreName, page: Page<Item>, askedAt: number): void {
    source = from;
    // Another view's last place may lie far down.
    if (remembered.length && !store.get(state).isKnown) known.forgetRemembered();
    known.take(from, page);
    // In the documents alone may be missing what was written to the service.
    if (from === 'service' || !service || !shouldReadMysql(getWriteMode(domain))) known.settleOwn(from, askedAt);
    known.forgetEarly(LONGEST_NIGHT);
    void fill();
    show({ loading: false, isKnown: true });
    for (const tell of waiting) tell();
    waiting = [];
    if (page.isWhole) follow();
    // So few can't be scrolled for more: others are hidden, or in the documents alone.
    else if (store.get(state).items.length < size / 2 && end()) void loadOlder(size);
  }

  const feed = createDocumentsFeed(documents, {
    take: (page) => take('documents', page, Date.now()),
    takeLate(items) {
      known.addLate('documents', items);
      show();
    },
    recall({ items }) {
      // What a store has told since holds.
      if (!store.get(state).isKnown) known.remember(items);
      show({ loading: false });
    },
    giveUp: () => show({ loading: false }),
  });

  /** Listens to as many documents as are wanted, and in place of the hidden ones to others. */
  function follow(): void {
    const hidden = documents.arrivals ? 0 : known.size() - store.get(state).items.length;
    feed.open(size + hidden);
  }

  function listen(): void {
    if (source === 'service') known.lend();
    source = 'documents';
    if (viewers && appState.current === 'active') follow();
    void fill();
  }

  async function look(): Promise<void> {
    const mode = getWriteMode(domain);
    if (!service || !shouldReadMysql(mode)) return listen();
    const asked = { at: Date.now(), changes };
    const count = Math.min(Math.max(size, known.size()), service.longestLook);
    const standIn = () => {
      if (store.get(state).isKnown) return;
      if (mode === 'mysql') show({ loading: false });
      else listen();
    };
    // Slow isn't dead: its answer takes their place.
    const timer = setTimeout(standIn, answerPatience);
    const page = await service.readPage(count).catch(() => null);
    clearTimeout(timer);
    // It was asked for before the change, and would undo it for a moment.
    if (asked.changes !== changes) return look();
    const isAdmin = store.get(adminKeySelector('isAdmin'));
    const hasAny = page && (known.isListed('service') || page.items.some(({ item }) => isVisible(item, isAdmin)));
    if (mode !== 'mysql' && !hasAny) return listen();
    source = 'service';
    feed.close();
    if (!page) return show({ loading: false });
    take('service', page, asked.at);
    looks += 1;
    return service.checksAll && looks % 2 === 0 ? checkFurther(page) : undefined;
  }

  async function checkFurther(newest: Page<Item>): Promise<void> {
    const part = checked ?? known.check(newest);
    const page = part && (await readPage(options, part.place));
    if (!page) return;
    checked = known.check(page, part.top);
    show();
  }

  const refresh = onceMore(look);

  /** False when none came. */
  async function addPage(count: number): Promise<boolean> {
    if (!store.get(state).isKnown) await new Promise<void>((resolve) => waiting.push(resolve));
    const next = end();
    if (!next) return false;
    if (next.from === 'documents' && !documents.arrivals) {
      size += count;
      follow();
      return false;
    }
    const isBeyond = next.from !== source;
    if (isBeyond) beyond = next.place;
    const page = await readPage(options, next.place, count);
    if (!page || (isBeyond && beyond !== next.place)) return false;
    if (isBeyond) {
      known.addBeyond(page.items);
      beyond = page.next ?? null;
    } else if (!known.take(next.from, page, next.place)) return false;
    show();
    return true;
  }

  /** Goes on while all that comes is hidden: nobody could scroll on to the next. */
  async function addOlder(count: number): Promise<void> {
    const shown = store.get(state).items.length;
    for (let pages = 0; pages < MOST_HIDDEN_PAGES; pages += 1) {
      const before = known.size();
      const isAdded = (await addPage(count)) && known.size() > before;
      if (!isAdded || store.get(state).items.length !== shown) return;
    }
  }

  /** Adds older items; who asks for some meanwhile waits for the same. */
  const loadOlder = (count: number): Promise<void> =>
    (loadingOlder ??= addOlder(count).finally(() => {
      loadingOlder = undefined;
    }));

  function open(): void {
    const subscription = appState.subscribe((status) => {
      if (status !== 'active') feed.close();
      else if (source === 'documents') follow();
    });
    if (source === 'documents') follow();
    const stopLooking = keepLooking(refresh);
    leave = () => {
      subscription.remove();
      stopLooking();
      feed.close();
    };
  }

  return {
    state,
    refresh,
    loadOlder,
    isSeen: () => viewers > 0,
    /** Nobody would miss it if it were let go. */
    isInUse: () => viewers > 0 || screens > 0 || known.isSending(),

    /** Keeps the list up to date, with `wanted` items at least, until the function it gives is called. */
    enter(wanted: number): () => void {
      const isLacking = wanted > size;
      size = Math.max(size, wanted);
      viewers += 1;
      if (viewers === 1) open();
      // The first look is on its way.
      if (isLacking && source) void refresh();
      return () => {
        viewers -= 1;
        if (viewers === 0) leave?.();
      };
    },

    /** Reads the list anew, as somebody has asked for. */
    reload(): Promise<void> {
      show({ loading: true });
      feed.close();
      return refresh();
    },

    /** Shows an item that is on its way, from the press on. */
    addOwn(item: Item): void {
      known.addOwn(item);
      show();
    },
    storeOwn: known.storeOwn,

    /** Shows at once what became of an item; nothing when it is gone. */
    change(key: string, change: (item: Item) => Item | undefined): void {
      changes += 1;
      known.change(key, change);
      show();
    },

    show: () => show(),
    forgetOwn(): void {
      known.forgetOwn();
      show();
    },
    /** For another user the list is another one. */
    reset(): void {
      changes += 1;
      known.clear();
      source = undefined;
      beyond = undefined;
      checked = undefined;
      feed.close();
      feed.beginAnew();
      show({ loading: true, isKnown: false });
      if (viewers) void refresh();
    },
  };
}
