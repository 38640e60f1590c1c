import { atom } from 'jotai';
import { store } from '@/core/store';
import { second } from '@/core/times';
import { withTimeout } from '@/core/utils/timeout';
import type { RemarkId } from '../ids';
import { setChanged } from '../setChanged';
import { dataOf } from './dataOf';
import type { Remark } from './known';
import { createLooks } from './looks';
import type { ListData, ListOptions } from './options';
import { createReaders } from './readers';
import { createReading } from './reading';

export type LiveList<Item extends Remark> = ReturnType<typeof createLiveList<Item>>;

/**
 * What people say in one place, kept up to date while somebody looks: by asking the service again and again, by
 * listening to the documents, or both, as the write mode says. What shows is complete: it reaches back as far as each
 * store was read.
 */
export function createLiveList<Item extends Remark>(options: ListOptions<Item>) {
  const { compare, keepLooking, isWhole = false, remembered = [] } = options;
  const state = atom<ListData<Item>>({
    items: [...remembered].sort(compare),
    hasMore: false,
    loading: true,
    isKnown: false,
  });
  const shown = () => store.get(state);
  /** So many of the newest have to show before the reader scrolls. */
  let size = 1;
  let screens = 0;
  let loadingOlder: Promise<void> | undefined;
  /** Those who wait for a store to tell. */
  let waiting: (() => void)[] = [];
  const readers = createReaders();
  const looks = createLooks({ keepLooking, look, follow });
  const { refresh } = looks;
  let current = begin(remembered);

  state.onMount = () => {
    screens += 1;
    return () => void (screens -= 1);
  };

  function begin(recalled: readonly Item[]) {
    return createReading(options, recalled, {
      show,
      beginAnew: () => void beginAnew(),
      isLookedAt: looks.isLookedAt,
      isFilled: () => shown().isKnown && shown().items.length >= size,
    });
  }

  /** What shows stays until a store tells. */
  async function beginAnew(recalled = shown().items): Promise<void> {
    current.end();
    current = begin(recalled);
    looks.beginAnew();
    if (looks.isSeen()) await refresh();
  }

  function show(): void {
    const { stores } = current;
    if (current.isReady()) {
      letGo();
      if (stores.since() === Infinity) stores.reachBack();
      setChanged(state, dataOf(current, options, shown().items));
      if (shown().isKnown) for (const go of waiting.splice(0)) go();
    } else if (!stores.isSettled()) return;
    if (stores.isTold()) current.fill(size);
  }

  /** What lies far further back than anybody reads goes; both stores can tell it again. */
  function letGo(): void {
    const { stores } = current;
    // One that has just begun anew still shows what was there before.
    const isBegun = shown().isKnown && stores.since() < Infinity;
    if (isWhole || !isBegun || loadingOlder || stores.isShort()) return;
    const since = readers.keptSince(shown().items);
    if (since !== undefined) stores.letGo(since);
  }

  function follow(): void {
    const { documents, isAsked } = current.stores;
    if (looks.isLookedAt() && isAsked(documents)) documents.open(size);
    else documents.close();
  }

  async function look(): Promise<void> {
    follow();
    const began = current;
    const { service, isAsked } = began.stores;
    const isMet = service && isAsked(service) ? await service.look(size) : true;
    looks.met(service?.isAnswering() !== false);
    if (began !== current) return;
    if (isMet) show();
    else await beginAnew();
  }

  async function addOlder(count: number): Promise<void> {
    if (!shown().isKnown) await new Promise<void>((resolve) => waiting.push(resolve));
    const { length } = shown().items;
    await current.readOn(() => shown().items.length >= length + count / 2, count);
  }

  return {
    state,
    refresh,
    /** Adds older items; who asks for some meanwhile waits for the same. */
    loadOlder: (count: number): Promise<void> =>
      (loadingOlder ??= addOlder(count).finally(() => {
        loadingOlder = undefined;
      })),
    isSeen: looks.isSeen,
    /** Nobody would miss it if it were let go. */
    isInUse: () => looks.isSeen() || screens > 0,

    /** Keeps the list up to date, with `wanted` items at least, until the function it gives is called. */
    enter(wanted: number): () => void {
      const isLacking = wanted > size;
      const isOpen = looks.isSeen();
      size = Math.max(size, wanted);
      const leave = looks.enter();
      // One that was there before may wait for its turn to look.
      if (isLacking && (isOpen || shown().isKnown)) void refresh();
      return leave;
    },

    has: (id: RemarkId): boolean => current.stores.known.has(id),
    /** What somebody has before them stays, until the function it gives is called. Older ones may go. */
    addReader: readers.add,
    /** So does an item that somebody may act on, with all that is known of it. */
    keep: (id: RemarkId): (() => void) => readers.add(() => shown().items.find((item) => item.id === id)?.created_at),

    /** Resolves once all that was written by now is there. Who is slow isn't waited for longer than for a first answer. */
    async catchUp(): Promise<void> {
      const { service, documents, isAsked } = current.stores;
      const tellings = [
        ...(service && isAsked(service) ? [refresh()] : []),
        ...(isAsked(documents) ? [documents.told()] : []),
      ];
      await Promise.race(tellings);
      await withTimeout(Promise.all(tellings), second);
    },

    /** Reads the list anew, as somebody has asked for. */
    reload(): Promise<void> {
      if (shown().isKnown) return refresh();
      const looked = beginAnew();
      show();
      return looked;
    },

    /** Shows an item that is on its way, from the press on. */
    addOwn(item: Item): void {
      current.stores.known.addOwn(item);
      current.stopWaiting();
    },
    storeOwn: (id: RemarkId): void => current.stores.known.storeOwn(id),

    /** Shows at once what became of an item; nothing when it is gone. */
    change(id: RemarkId, change: (item: Item) => Item | undefined): void {
      current.stores.known.change(id, change);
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
