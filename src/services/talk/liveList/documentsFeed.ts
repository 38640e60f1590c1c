import { answerPatience } from '@/core/times';
import { type DocumentSnapshot, limit, onSnapshot, query, type QuerySnapshot } from '@/platform/documents';
import { getTextPath } from '../../paths';
import { tellAuthor } from '../authorship';
import type { TextId } from '../ids';
import type { Known, Listed, Post } from './known';
import type { DocumentsReader, Feed } from './options';

/** So many are listened to at most. */
const LONGEST = 2000;

type Taking<Item> = {
  /** What the device remembers, until a store tells. */
  recall: (items: Item[]) => void;
  /** The documents have told something, or can't be reached. */
  onTold: () => void;
  /** So much came meanwhile that the list has to begin anew. */
  beginAnew: () => void;
};

/** Listens to the newest documents of a list, and to more of them whenever it has to reach further back. */
export function createDocumentsFeed<Item extends Post>(
  { query: all, toItem, find }: DocumentsReader<Item>,
  known: Known<Item>,
  { recall, onTold, beginAnew }: Taking<Item>,
) {
  let stop: (() => void) | undefined;
  let size = 0;
  /** The server has told of what is listened to now. */
  let isToldOf = false;
  let reach = Infinity;
  let hasMore = false;
  let hasTold = false;
  /** When the last was written that the server had. */
  let latest = Infinity;
  let isAnswering: boolean | undefined;
  let waiting: (() => void)[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let dating: Promise<void> | undefined;

  function tell(isThere: boolean): void {
    clearTimeout(timer);
    isAnswering = isThere;
    onTold();
    for (const go of waiting.splice(0)) go();
  }

  function readItem(document: DocumentSnapshot): Item | undefined {
    const item = toItem(document);
    if (item?.uid)
      tellAuthor(getTextPath(document), { uid: item.uid, text: item.comment ?? item.message, at: item.created_at });
    return item;
  }

  function take({ docs, size: found, metadata }: QuerySnapshot): void {
    const listed = docs.flatMap((document): (Listed<Item> & { isPending: boolean })[] => {
      const item = readItem(document);
      return item ? [{ item, at: item.created_at, isPending: document.metadata.hasPendingWrites }] : [];
    });
    if (metadata.fromCache) {
      // A new listener begins with what the device knows.
      if (isToldOf || !hasTold) isAnswering = false;
      recall(listed.map(({ item }) => item));
      return onTold();
    }
    isToldOf = true;
    const isWhole = found < size;
    const oldest = Number(docs.at(-1)?.data().created_at);
    const bottom = isWhole || Number.isNaN(oldest) ? -Infinity : oldest;
    // Something lies between what was known and these.
    if (bottom > latest) return size < LONGEST ? listen(2 * size) : beginAnew();
    known.take('documents', listed, { bottom });
    known.settleOwn(Date.now(), bottom);
    latest = Math.max(-Infinity, ...listed.flatMap(({ at, isPending }) => (isPending ? [] : at)));
    hasTold = true;
    hasMore = !isWhole;
    // New ones have pushed the oldest out.
    if (bottom > reach && size < LONGEST) listen(2 * size);
    reach = Math.min(reach, bottom);
    return tell(true);
  }

  function close(): void {
    clearTimeout(timer);
    stop?.();
    stop = undefined;
  }

  function listen(count: number): void {
    close();
    // Not every device is told that the server can't be reached.
    timer = setTimeout(() => tell(false), answerPatience);
    size = count;
    isToldOf = false;
    stop = onSnapshot(query(all, limit(size)), { includeMetadataChanges: true }, take, () => {
      // The next look begins another one.
      close();
      tell(false);
    });
  }

  async function date(id: TextId): Promise<void> {
    const found = await find?.(id).catch(() => undefined);
    known.date(id, found && readItem(found));
  }

  return {
    reach: () => reach + 1,
    hasMore: () => hasMore,
    hasTold: () => hasTold,
    isAnswering: () => isAnswering,
    open: (wanted: number): void => void (stop || listen(Math.max(size, wanted + 1))),
    close,
    /**
     * What the service has and these documents don't was written before them, however late it has arrived there: tells
     * what can't show before its own document has told when that was.
     */
    undated(since: number): TextId[] {
      if (!find || !isAnswering || !hasMore) return [];
      const ids = known.undated(since);
      if (ids.length)
        dating ??= Promise.all(ids.map(date)).then(() => {
          dating = undefined;
          onTold();
        });
      return ids;
    },
    readOn(count = size): Promise<boolean> {
      if (!stop || !hasMore) return Promise.resolve(false);
      listen(size + Math.max(size, count));
      return new Promise((resolve) => waiting.push(() => resolve(isAnswering === true)));
    },
  } satisfies Feed & Record<'open' | 'close' | 'undated', unknown>;
}
