import { atom } from 'jotai';
import { adminKeySelector } from '@/core/admin/flags';
import { store } from '@/core/store';
import { answerPatience, minute, second } from '@/core/times';
import { onceMore } from '@/core/utils/onceMore';
import { timeout, withTimeout } from '@/core/utils/timeout';
import type { Waiter } from '@/core/waiting';
import { getWriteMode, shouldReadMysql, shouldWriteFirebase } from '@/core/writeMode';
import { appState } from '@/platform/appState';
import { userDataService } from '../../serviceFetch';
import type { TextId } from '../ids';
import { setChanged } from '../setChanged';
import { createDocumentsFeed } from './documentsFeed';
import { createKnown, type Post } from './known';
import { MOST_KEPT } from './mostKept';
import type { Feed, ListData, ListOptions } from './options';
import { createServiceFeed } from './serviceFeed';

/** So many pages are read without a pause, while those that came show nothing. */
const PAGES_AT_ONCE = 10;
const PAUSE = 0.2 * second;
/** Who comes back after a long night begins anew. */
const LONGEST_NIGHT = 2000;

export type LiveList<Item extends Post> = ReturnType<typeof createLiveList<Item>>;

/**
 * What people say in one place, kept up to date while somebody looks: by asking the service again and again, by
 * listening to the documents, or both, as the write mode says. What shows is complete: it reaches back as far as each
 * store was read.
 */
export function createLiveList<Item extends Post>(options: ListOptions<Item>) {
  const { domain, service, documents, isVisible, compare, keepLooking, isWhole = false, remembered = [] } = options;
  const { onLetGo } = options;
  const state = atom<ListData<Item>>({
    items: [...remembered].sort(compare),
    hasMore: false,
    loading: true,
    isKnown: false,
  });
  let current = begin(remembered);
  /** So many of the newest have to show before the reader scrolls. */
  let size = 1;
  let viewers = 0;
  let screens = 0;
  let leave: (() => void) | undefined;
  let loadingOlder: Promise<void> | undefined;
  /** Each tells how many of the newest a reader has gone past. */
  const readers = new Set<() => number>();
  /** Older ones were asked for by somebody who doesn't tell. */
  let isReadBack = false;
  /** From a look that has failed to one that hasn't. */
  let waiter: Waiter | undefined;
  /** Those who wait for a store to tell. */
  let waiting: (() => void)[] = [];

  state.onMount = () => {
    screens += 1;
    return () => void (screens -= 1);
  };

  function begin(recalled: readonly Item[] = []) {
    const known = createKnown<Item>(compare);
    const onTold = () => void (began === current && show());
    const began = {
      known,
      recalled,
      /** What was written before isn't complete yet. */
      since: Infinity,
      /** Nobody waits for the slower store any longer. */
      isLate: false,
      timer: undefined as ReturnType<typeof setTimeout> | undefined,
      readingOn: undefined as Promise<void> | undefined,
      /** Older ones have been read on to, where the newest aren't enough. */
      hasReadOn: false,
      service: service && createServiceFeed(service, known, onTold),
      documents: createDocumentsFeed(documents, known, {
        recall: (items) => void (began.recalled = items),
        onTold,
        beginAnew: () => void beginAnew(),
      }),
    };
    return began;
  }

  /** The stores that the write mode has the list read from. */
  function feeds(): Feed[] {
    const mode = getWriteMode(domain);
    const asked = current.service && shouldReadMysql(mode) ? [current.service] : [];
    return asked.length && !shouldWriteFirebase(mode) ? asked : [...asked, current.documents];
  }

  /** From now on shows all since the moment that every store was read back to. False when that is nothing new. */
  function reachBack(): boolean {
    const told = feeds().filter((feed) => feed.hasTold());
    const answering = told.filter((feed) => feed.isAnswering());
    const { since } = current;
    // Who is silent holds nobody up, unless all are.
    const reaches = (answering.length ? answering : told).map((feed) => feed.reach());
    if (reaches.length) current.since = Math.min(since, Math.max(...reaches));
    return current.since < since;
  }

  function show(): void {
    const asked = feeds();
    const told = asked.filter((feed) => feed.hasTold());
    const isSettled = asked.every((feed) => feed.isAnswering() !== undefined);
    // What the second store tells would move what the first one did, and so would the rest of a list in another order.
    if (told.length && !(isSettled && (!isWhole || current.hasReadOn)) && !current.isLate) {
      const began = current;
      began.timer ??= setTimeout(() => stopWaiting(began), second);
      if (isSettled) fill(began);
      return;
    }
    letGo();
    if (current.since === Infinity) reachBack();
    const isAdmin = store.get(adminKeySelector('isAdmin'));
    const { documents: read, since } = current;
    const undated = new Set(asked.includes(read) ? read.undated(since) : []);
    // What is on the screen stays.
    for (const { id } of undated.size ? store.get(state).items : []) undated.delete(id);
    const items = current.known
      .items()
      .filter(
        (item) => isVisible(item, isAdmin) && !undated.has(item.id) && (!told.length || item.created_at >= since),
      );
    const hasMore = told.some((feed) => since > -Infinity || feed.hasMore());
    const isComing = undated.size > 0 || (hasMore && !current.hasReadOn);
    const isEmpty = isSettled && !undated.size && !hasMore;
    const isKnown = told.length > 0 && (items.length > 0 || isEmpty);
    const recalled = isKnown
      ? []
      : current.recalled.filter((item) => isVisible(item, isAdmin) && !current.known.has(item.id));
    setChanged(state, {
      items: recalled.length ? [...items, ...recalled].sort(compare) : items,
      hasMore,
      loading: !isKnown && (!isSettled || isComing),
      isKnown,
    });
    if (isKnown) for (const go of waiting.splice(0)) go();
    if (told.length) fill(current);
  }

  /** What lies far further back than anybody reads goes; both stores can tell it again. */
  function letGo(): void {
    const { items, isKnown } = store.get(state);
    // One that has just begun anew still shows what was there before.
    const isBegun = isKnown && current.since < Infinity;
    if (items.length <= 1.5 * MOST_KEPT || isWhole || !isBegun || loadingOlder || feeds().some(isShort)) return;
    const kept =
      MOST_KEPT + Math.max(!readers.size && isReadBack ? Infinity : 0, ...[...readers].map((tell) => tell()));
    if (items.length <= kept + MOST_KEPT / 2) return;
    const { known, service: asked, documents: followed } = current;
    const since = Math.min(items[kept]!.created_at, known.oldestOwn());
    for (const feed of [asked, followed]) feed?.letGo(since);
    const bottomOf = (feed: Feed | undefined) => (feed ? feed.reach() - 1 : Infinity);
    const ids = known.letGo({ service: bottomOf(asked), documents: bottomOf(followed) });
    // A store that is silent now may reach less far, and holds nobody up.
    current.since = since;
    if (ids.length) onLetGo?.(ids);
  }

  function fill(began: typeof current): void {
    began.readingOn ??= Promise.resolve()
      .then(() => readOn(() => isFilled() && !feeds().some(isShort), isWhole ? undefined : size))
      .then(() => {
        if (!began.hasReadOn) {
          began.hasReadOn = true;
          if (began === current) show();
        }
        began.readingOn = undefined;
      });
  }

  function stopWaiting(began: typeof current): void {
    began.isLate = true;
    if (began === current) show();
  }

  function isFilled(): boolean {
    if (isWhole) return current.since === -Infinity;
    const { items, isKnown } = store.get(state);
    return isKnown && items.length >= size;
  }

  /** Silent until now, it may know of others among what shows. */
  const isShort = (feed: Feed) =>
    feed.hasTold() && !!feed.isAnswering() && feed.hasMore() && feed.reach() > current.since;

  /** Reads older ones until enough show, however many show nothing. */
  async function readOn(isEnough: () => boolean, count?: number): Promise<void> {
    const began = current;
    if (!isEnough() && reachBack()) show();
    for (let pages = 0; !isEnough(); pages += 1) {
      if (pages >= PAGES_AT_ONCE) {
        if (isWhole && !began.hasReadOn) {
          began.hasReadOn = true;
          show();
        }
        await timeout(PAUSE);
        if (began !== current || !isLookedAt()) return;
      }
      // Documents come many at once, and mostly reach further back than what shows.
      const isNeeded = (feed: Feed) => feed === current.service || feed.reach() >= current.since;
      const short = feeds().filter(isShort);
      const next = short.length ? short : feeds().filter((feed) => feed.hasTold() && feed.hasMore() && isNeeded(feed));
      const readings = next.map((feed) => withTimeout(feed.readOn(pages ? undefined : count), answerPatience));
      const hasCome = await Promise.all(readings);
      // What another reading has brought meanwhile counts as well.
      const isFurther = reachBack();
      if (isFurther || short.length) show();
      // Some of them may show only once it is known when they were written.
      await withTimeout(began.documents.dated(), answerPatience);
      if (!isFurther && !hasCome.includes(true)) return;
    }
  }

  const isLookedAt = () => viewers > 0 && appState.current === 'active';

  function follow(): void {
    const { documents: followed } = current;
    if (isLookedAt() && feeds().includes(followed)) followed.open(size);
    else followed.close();
  }

  async function look(): Promise<void> {
    follow();
    const began = current;
    const { service: asked } = began;
    const isMet = asked && feeds().includes(asked) ? await asked.look(size) : true;
    if (viewers && asked?.isAnswering() === false) {
      waiter ??= userDataService.waiter(() => {}, { longestPause: minute });
      waiter.failed();
    } else endWaiting();
    if (began !== current) return;
    if (isMet) show();
    else await beginAnew();
  }
  let lookOnce = onceMore(look);
  const refresh = (): Promise<void> => lookOnce();

  function endWaiting(): void {
    waiter?.stop();
    waiter = undefined;
  }
  /** After a look without an answer the next one that comes by itself waits for the service. */
  const lookOn = async () => (waiter?.isWaiting() ? undefined : refresh());

  /** What shows stays until a store tells. */
  async function beginAnew(recalled = store.get(state).items): Promise<void> {
    current.documents.close();
    current = begin(recalled);
    isReadBack = false;
    // It waits for no answer to a question of before.
    lookOnce = onceMore(look);
    if (viewers) await refresh();
  }

  async function addOlder(count: number): Promise<void> {
    isReadBack = true;
    if (!store.get(state).isKnown) await new Promise<void>((resolve) => waiting.push(resolve));
    const { length } = store.get(state).items;
    await readOn(() => store.get(state).items.length >= length + count / 2, count);
  }

  /** Adds older items; who asks for some meanwhile waits for the same. */
  const loadOlder = (count: number): Promise<void> =>
    (loadingOlder ??= addOlder(count).finally(() => {
      loadingOlder = undefined;
    }));

  function open(): void {
    if (current.known.size() > LONGEST_NIGHT) void beginAnew();
    follow();
    const subscription = appState.subscribe(follow);
    const stopLooking = keepLooking(lookOn);
    leave = () => {
      subscription.remove();
      stopLooking();
      endWaiting();
      current.documents.close();
    };
  }

  /** `howFar` tells how many of the newest somebody has gone past; what they read stays. */
  function addReader(howFar: () => number): () => void {
    readers.add(howFar);
    return () => {
      readers.delete(howFar);
      isReadBack = false;
    };
  }

  return {
    state,
    refresh,
    loadOlder,
    isSeen: () => viewers > 0,
    /** Nobody would miss it if it were let go. */
    isInUse: () => viewers > 0 || screens > 0,

    /** Keeps the list up to date, with `wanted` items at least, until the function it gives is called. */
    enter(wanted: number): () => void {
      const isLacking = wanted > size;
      size = Math.max(size, wanted);
      viewers += 1;
      if (viewers === 1) open();
      // One that was there before may wait for its turn to look.
      if (isLacking && (viewers > 1 || store.get(state).isKnown)) void refresh();
      return () => {
        viewers -= 1;
        if (viewers === 0) leave?.();
      };
    },

    has: (id: TextId): boolean => current.known.has(id),
    /** An item that somebody may act on stays, with all that is known of it, until the function it gives is called. */
    keep: (id: TextId): (() => void) => addReader(() => store.get(state).items.findIndex((item) => item.id === id)),
    addReader,

    /** Resolves once all that was written by now is there. Who is slow isn't waited for longer than for a first answer. */
    async catchUp(): Promise<void> {
      const { service: asked, documents: followed } = current;
      const tellings = feeds().map((feed) => (feed === asked ? refresh() : followed.told()));
      await Promise.race(tellings);
      await withTimeout(Promise.all(tellings), second);
    },

    /** Reads the list anew, as somebody has asked for. */
    reload(): Promise<void> {
      if (store.get(state).isKnown) return refresh();
      const looked = beginAnew();
      show();
      return looked;
    },

    /** Shows an item that is on its way, from the press on. */
    addOwn(item: Item): void {
      current.known.addOwn(item);
      stopWaiting(current);
    },
    storeOwn: (id: TextId): void => current.known.storeOwn(id),

    /** Shows at once what became of an item; nothing when it is gone. */
    change(id: TextId, change: (item: Item) => Item | undefined): void {
      current.known.change(id, change);
      show();
    },

    show,
    /** For another user the list is another one. */
    reset(): void {
      void beginAnew([]);
      show();
    },
  };
}
