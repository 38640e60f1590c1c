import { answerPatience } from '@/core/times';
import { withTimeout } from '@/core/utils/timeout';
import { getWriteMode, shouldReadMysql, shouldWriteFirebase } from '@/core/writeMode';
import { createDocumentsFeed, type Taking } from './documentsFeed';
import { createKnown, type Remark } from './known';
import type { Feed, ListOptions } from './options';
import { createServiceFeed } from './serviceFeed';

/** What both stores have told of a list since it began, and how far back that is complete. */
export function createStores<Item extends Remark>(options: ListOptions<Item>, taking: Taking<Item>) {
  const known = createKnown<Item>(options.compare, options.onLetGo);
  const service = options.service && createServiceFeed(options.service, known, taking.onTold);
  const documents = createDocumentsFeed(options.documents, known, taking);
  /** What was written before isn't complete yet. */
  let since = Infinity;

  /** Those that the write mode has the list read from. */
  function asked(): Feed[] {
    const mode = getWriteMode(options.domain);
    const feeds = service && shouldReadMysql(mode) ? [service] : [];
    return feeds.length && !shouldWriteFirebase(mode) ? feeds : [...feeds, documents];
  }
  const told = () => asked().filter((feed) => feed.hasTold());

  /** Silent until now, it may know of others among what shows. */
  const isShort = (feed: Feed) => !!feed.isAnswering() && feed.hasMore() && feed.reach() > since;
  // Documents come many at once, and mostly reach further back than what shows.
  const isNeeded = (feed: Feed) => feed.hasMore() && (feed === service || feed.reach() >= since);

  /** From now on all shows since the moment that every store was read back to. False when that is nothing new. */
  function reachBack(): boolean {
    const before = since;
    const answering = told().filter((feed) => feed.isAnswering());
    // Who is silent holds nobody up, unless all are.
    const reaches = (answering.length ? answering : told()).map((feed) => feed.reach());
    if (reaches.length) since = Math.min(since, Math.max(...reaches));
    return since < before;
  }

  return {
    known,
    service,
    documents,
    since: () => since,
    isAsked: (feed: Feed): boolean => asked().includes(feed),
    isTold: () => told().length > 0,
    /** Each has answered, or didn't when it was asked. */
    isSettled: () => asked().every((feed) => feed.isAnswering() !== undefined),
    hasMore: () => told().some((feed) => since > -Infinity || feed.hasMore()),
    isShort: () => told().some(isShort),
    reachBack,

    /** Reads a page further back, where a store is short there. */
    async readOn(count?: number): Promise<{ hasCome: boolean; isCompleted: boolean }> {
      const short = told().filter(isShort);
      const next = short.length ? short : told().filter(isNeeded);
      const come = await Promise.all(next.map((feed) => withTimeout(feed.readOn(count), answerPatience)));
      return { hasCome: come.includes(true), isCompleted: short.length > 0 };
    },

    /** Forgets what was written before, as far as both stores can tell it again. */
    letGo(before: number): void {
      const bottom = Math.min(before, known.oldestOwn());
      for (const feed of [service, documents]) feed?.letGo(bottom);
      const bottomOf = (feed: Feed | undefined) => (feed ? feed.reach() - 1 : Infinity);
      // A store that is silent now may reach less far, and holds nobody up.
      since = bottom;
      known.letGo({ service: bottomOf(service), documents: bottomOf(documents) });
    },
  };
}
