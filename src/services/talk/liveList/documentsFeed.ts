import { isSame } from '@/core/utils/isSame';
import {
  getDocs,
  limit,
  onSnapshot,
  query,
  type Query,
  type QueryDocumentSnapshot,
  type QuerySnapshot,
  startAfter,
  startAt,
} from '@/platform/documents';
import type { Listed, Page } from './known';

export type DocumentsReader<Item> = {
  /** In the order wanted of the list. */
  query: Query;
  toItem: (document: QueryDocumentSnapshot) => Item | undefined;
  /**
   * By the time of their arrival, which newer ones have. With it the list is read newest first, page by page; without,
   * all that is wanted of it is followed.
   */
  arrivals?: Query;
};

type Post = { created_at: number };

const ARRIVALS = 50;

const listedIn = <Item extends Post>({ docs }: QuerySnapshot, { toItem }: DocumentsReader<Item>): Listed<Item>[] =>
  docs.flatMap((document) => {
    const item = toItem(document);
    return item ? { item, at: item.created_at, isPending: document.metadata.hasPendingWrites } : [];
  });

function toPage<Item extends Post>(
  snapshot: QuerySnapshot,
  reader: DocumentsReader<Item>,
  size: number,
  before = Infinity,
): Page<Item> {
  const items = listedIn(snapshot, reader);
  const last = snapshot.docs.at(-1)?.data().created_at;
  if (snapshot.size < size || typeof last !== 'number') return { items };
  // A page of items of one moment must not lead to itself.
  return { items, next: { before: last < before ? last : before - 1 } };
}

/** Those of the moment itself come once more: others may have been written in it too. */
export async function readDocuments<Item extends Post>(
  reader: DocumentsReader<Item>,
  size: number,
  before: number,
): Promise<Page<Item>> {
  const snapshot = await getDocs(query(reader.query, startAt(before), limit(size)));
  if (snapshot.metadata.fromCache) throw new Error('The documents can not be reached.');
  return toPage(snapshot, reader, size, before);
}

type DocumentsTaking<Item> = {
  take: (page: Page<Item>) => void;
  /** What arrived late stands among those known before. */
  takeLate: (items: Listed<Item>[]) => void;
  /** What the device knows, as long as the server doesn't answer. */
  recall: (page: Page<Item>) => void;
  giveUp: () => void;
};

/** Listens to the first documents of a list, and to those that arrive late. */
export function createDocumentsFeed<Item extends Post>(reader: DocumentsReader<Item>, taking: DocumentsTaking<Item>) {
  let stop: (() => void) | undefined;
  let stopLate: (() => void) | undefined;
  let size = 0;
  /** When the newest known document arrived. */
  let arrivedAt: unknown;

  /** Everything that arrives from there on, though it may have been written long before. */
  function listenToArrivals(arrivals: Query, from = startAt(arrivedAt)): void {
    stopLate = onSnapshot(
      query(arrivals, from, limit(ARRIVALS)),
      // What came before the server had told all of it is confirmed by a change of the metadata alone.
      { includeMetadataChanges: true },
      (snapshot) => {
        if (snapshot.metadata.fromCache) return;
        taking.takeLate(listedIn(snapshot, reader).filter(({ isPending }) => !isPending));
        const last = latestArrival(snapshot);
        if (snapshot.size < ARRIVALS || !last) return;
        const isOneMoment = isSame(last, arrivedAt);
        arrivedAt = last;
        stopLate?.();
        listenToArrivals(arrivals, isOneMoment ? startAfter(last) : undefined);
      },
      () => {
        stopLate?.();
        stopLate = undefined;
      },
    );
  }

  function close(): void {
    stop?.();
    stopLate?.();
    stop = undefined;
    stopLate = undefined;
  }

  function open(wanted: number): void {
    if (stop && wanted <= size) return;
    stop?.();
    size = wanted;
    const { arrivals } = reader;
    stop = onSnapshot(
      query(reader.query, limit(arrivals ? size : size + 1)),
      { includeMetadataChanges: true },
      (snapshot) => {
        const page = arrivals
          ? toPage(snapshot, reader, size)
          : {
              items: listedIn(snapshot, reader).slice(0, wanted),
              next: snapshot.size > wanted ? { before: 0 } : undefined,
              isWhole: true,
            };
        if (snapshot.metadata.fromCache) return taking.recall(page);
        taking.take(page);
        // A room with older apps only has none that tells.
        arrivedAt ??= latestArrival(snapshot);
        if (arrivals && arrivedAt && !stopLate) listenToArrivals(arrivals);
        return undefined;
      },
      () => {
        // The next look begins another one.
        stop?.();
        stop = undefined;
        taking.giveUp();
      },
    );
  }

  return {
    open,
    close,
    /** Forgets until when it has listened. */
    beginAnew(): void {
      const isOpen = stop !== undefined;
      close();
      arrivedAt = undefined;
      if (isOpen) open(size);
    },
  };
}

type Arrival = { seconds: number; nanoseconds: number };

const latestArrival = ({ docs }: QuerySnapshot): unknown =>
  docs
    .flatMap((document) => (document.data().arrived_at as Arrival | null | undefined) ?? [])
    .sort((a, b) => a.seconds - b.seconds || a.nanoseconds - b.nanoseconds)
    .at(-1);
