import { serviceNow } from '@/core/serviceTime';
import { answerPatience, minute } from '@/core/times';
import { limit, onSnapshot, query, type QuerySnapshot, startAt } from '@/platform/documents';
import type { RemarkId } from '../ids';
import { TOLERANCE } from '../isAhead';
import type { Known, Remark } from './known';
import type { DocumentsReader, Feed } from './options';
import { readItem, readSnapshot, timeOf } from './readSnapshot';

/** So many of the newest are listened to together: phones get all of them with every change. */
const WINDOW = 60;
/** A stretch that is followed apart becomes about as long. */
const STRETCH = 120;
const LONGEST_PAGE = 1000;
/** Who has missed more begins anew. */
const MOST_MISSED = 2000;

export type Taking<Item> = {
  /** What the device remembers, until a store tells. */
  recall: (items: Item[]) => void;
  /** The documents have told something, or can't be reached. */
  onTold: () => void;
  /** So much came meanwhile that the list has to begin anew. */
  beginAnew: () => void;
};

/** Documents below the newest, from a moment that doesn't move. */
type Stretch = { top: number; size: number; isTold?: boolean; stop?: () => void };

/**
 * Listens to the newest documents of a list, and to those further back in stretches: each of them reaches down to where
 * the next one begins, the last as far as anybody has read.
 */
export function createDocumentsFeed<Item extends Remark>(
  { query: all, toItem, find }: DocumentsReader<Item>,
  known: Known<Item>,
  { recall, onTold, beginAnew }: Taking<Item>,
) {
  let stop: (() => void) | undefined;
  let size = 0;
  /** Nothing dated later is listened to, once much of that has stood before all others. */
  let latestDate = Infinity;
  /** The server has told of what is listened to now. */
  let isToldOf = false;
  /** Newest first. */
  const stretches: Stretch[] = [];
  let reach = Infinity;
  /** When the last was written that the server had. */
  let latest = Infinity;
  let isAnswering: boolean | undefined;
  let waiting: (() => void)[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let dating: Promise<void> | undefined;

  const hasTold = () => reach < Infinity;
  const hasMore = () => hasTold() && reach > -Infinity;

  function tell(isThere: boolean): void {
    clearTimeout(timer);
    isAnswering = isThere;
    onTold();
    for (const go of waiting.splice(0)) go();
  }

  /** Not every device is told that the server can't be reached. */
  function awaitAnswer(): void {
    clearTimeout(timer);
    timer = setTimeout(() => tell(false), answerPatience);
  }

  /** Texts as times stand before all others, as does what is dated ahead: together they may fill the window. */
  function isCrowded({ docs }: QuerySnapshot): boolean {
    const now = serviceNow() + TOLERANCE;
    return latestDate === Infinity && docs.filter((document) => !(timeOf(document) <= now)).length > size / 2;
  }

  function take(snapshot: QuerySnapshot): void {
    if (isCrowded(snapshot)) {
      latestDate = 0;
      return listen(size);
    }
    const { listed, bottom } = readSnapshot(toItem, snapshot, size);
    if (snapshot.metadata.fromCache) {
      // A new listener begins with what the device knows.
      if (isToldOf || !hasTold()) isAnswering = false;
      recall(listed.map(({ item }) => item));
      return onTold();
    }
    isToldOf = true;
    // Something lies between what was known and these.
    if (bottom > Math.max(latest, stretches[0]?.top ?? -Infinity))
      return size < MOST_MISSED ? listen(2 * size) : beginAnew();
    known.take('documents', listed, { bottom });
    known.settleOwn(Date.now(), bottom);
    const last = Math.max(-Infinity, ...listed.flatMap(({ at, isPending }) => (isPending ? [] : at)));
    // One that is dated ahead says nothing of those before it.
    latest = Math.min(last, serviceNow());
    // New ones have pushed the oldest out.
    const isShort = bottom > (stretches[0]?.top ?? reach);
    reach = Math.min(reach, bottom);
    if (isShort && size < WINDOW) listen(WINDOW);
    else if (isShort || size > WINDOW) followFrom(timeOf(snapshot.docs[WINDOW / 2]));
    return tell(true);
  }

  /** Follows all below the newest apart, from such a moment on: the next ones may push it out of the window. */
  function followFrom(top: number): void {
    const isLong = !stretches[0]?.isTold || stretches[0].size >= STRETCH;
    const joined = isLong ? undefined : stretches.shift();
    const bottom = stretches[0]?.top ?? reach;
    stretches.unshift(follow({ top, size: known.count('documents', bottom, top) + 1 }));
    if (joined) end(joined);
    if (size > WINDOW) listen(WINDOW);
  }

  function follow(stretch: Stretch): Stretch {
    end(stretch);
    stretch.stop = onSnapshot(
      query(all, startAt(stretch.top), limit(stretch.size)),
      { includeMetadataChanges: true },
      (snapshot) => takeStretch(stretch, snapshot),
      // The next look begins another one.
      () => end(stretch),
    );
    return stretch;
  }

  function end(stretch: Stretch): void {
    stretch.stop?.();
    stretch.stop = undefined;
  }

  function takeStretch(stretch: Stretch, snapshot: QuerySnapshot): void {
    if (snapshot.metadata.fromCache) return;
    const { listed, bottom } = readSnapshot(toItem, snapshot, stretch.size);
    known.take('documents', listed, { bottom, top: stretch.top + 1 });
    stretch.isTold = true;
    const next = stretches[stretches.indexOf(stretch) + 1];
    // One that arrived late has pushed another out.
    if (bottom > (next?.top ?? reach)) {
      stretch.size *= 2;
      follow(stretch);
    }
    reach = Math.min(reach, bottom);
    tell(true);
  }

  function close(): void {
    clearTimeout(timer);
    stop?.();
    stop = undefined;
    stretches.forEach(end);
  }

  function listen(count: number): void {
    stop?.();
    awaitAnswer();
    size = count;
    isToldOf = false;
    if (latestDate < Infinity) latestDate = serviceNow() + TOLERANCE;
    const newest = latestDate < Infinity ? query(all, startAt(latestDate), limit(size)) : query(all, limit(size));
    stop = onSnapshot(newest, { includeMetadataChanges: true }, take, () => {
      // The next look begins another one.
      close();
      tell(false);
    });
  }

  /** All at once: a list with some of them would have holes. */
  async function date(items: readonly Item[]): Promise<void> {
    const found = await Promise.all(items.map((item) => find?.(item).catch(() => [])));
    for (const document of found.flat()) {
      const item = document && readItem(toItem, document);
      if (item) known.date(item.id, item);
    }
    for (const { id } of items) known.date(id);
  }

  return {
    reach: () => reach + 1,
    hasMore,
    hasTold,
    isAnswering: () => isAnswering,
    open(wanted: number): void {
      if (!stop || latestDate < serviceNow() + minute) listen(Math.max(size, wanted + 1));
      for (const stretch of stretches) if (!stretch.stop) follow(stretch);
    },
    close,
    /** Resolves once the server has told of the newest, or can't be reached. */
    told: (): Promise<void> =>
      !stop || isToldOf ? Promise.resolve() : new Promise((resolve) => waiting.push(resolve)),
    letGo(since: number): void {
      const first = stretches.findIndex(({ top }) => top < since);
      if (first < 0) return;
      reach = stretches[first]!.top;
      stretches.splice(first).forEach(end);
    },
    /** Resolves once nothing that was `undated` is asked for any more. */
    dated: async (): Promise<void> => dating,
    /**
     * What the service has and these documents don't was written before them, however late it has arrived there: tells
     * what can't show before its own document has told when that was. `shown` is on the screen, and stays.
     */
    undated(since: number, shown: readonly Item[]): RemarkId[] {
      if (!find || !isAnswering || !hasMore()) return [];
      const found = known.undated(since);
      if (!found.length) return [];
      dating ??= date(found.map(({ item }) => item)).then(() => {
        dating = undefined;
        onTold();
      });
      const ids = new Set(shown.map(({ id }) => id));
      // It may have shown as the service's own until its document was known.
      return found
        .filter(({ item, record }) => !ids.has(item.id) && !(record && ids.has(record)))
        .map(({ item }) => item.id);
    },
    async readOn(count?: number): Promise<boolean> {
      if (!stop || !hasMore()) return false;
      const last = stretches.at(-1);
      const longer = Math.min(2 * (last?.size ?? size), LONGEST_PAGE);
      // What was asked for before and didn't come is still on its way.
      const page = last && !last.isTold ? last : { top: reach, size: count ? Math.max(count, size) : longer };
      if (page !== last) stretches.push(follow(page));
      awaitAnswer();
      while (!page.isTold) {
        await new Promise<void>((resolve) => waiting.push(resolve));
        if (!isAnswering) return false;
      }
      return true;
    },
  } satisfies Feed & Record<'open' | 'close' | 'told' | 'dated' | 'undated', unknown>;
}
