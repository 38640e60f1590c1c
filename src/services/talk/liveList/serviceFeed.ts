import { answerPatience } from '@/core/times';
import { firstAnswer } from '@/core/utils/firstAnswer';
import type { Known, Remark } from './known';
import type { Feed, Page, ServiceReader } from './options';

/** So many pages that arrived unseen are loaded at once. */
const MOST_MISSED_PAGES = 10;

/** What the service gives from `cursor` on is older than `top`. */
type Place = { cursor: string; top: number };

/** Asks the service, which lists by arrival: what was written since the oldest loaded one arrived is all there. */
export function createServiceFeed<Item extends Remark>(
  reader: ServiceReader<Item>,
  known: Known<Item>,
  onSlow: () => void,
) {
  let reach = Infinity;
  let next: string | undefined;
  /** The last that has arrived. */
  let latest = Infinity;
  let isAnswering: boolean | undefined;
  /** Where those further down are looked at again. */
  let turn: Place | undefined;
  /** Where pages ended, by the time of their last one: from there the service can go on. */
  const cursors = new Map<number, string>();

  async function read(count: number, cursor?: string): Promise<Page<Item> | null> {
    // Slow isn't dead: nobody waits any longer, but the answer still counts.
    const timer = setTimeout(() => {
      isAnswering = false;
      onSlow();
    }, answerPatience);
    const ask = async () => {
      const answer = await reader.readPage(Math.min(count, reader.longestPage), cursor);
      if (!answer) throw new Error('No page');
      return answer;
    };
    const page = await firstAnswer(ask).catch(() => null);
    clearTimeout(timer);
    isAnswering = page !== null;
    if (page?.next && page.items.length) cursors.set(bottomOf(page), page.next);
    return page;
  }
  const bottomOf = ({ items, next: older }: Page<Item>, top = Infinity): number =>
    older ? items.reduce((oldest, { at }) => Math.min(oldest, at), top) : -Infinity;

  /** Some of those further down may have been changed or removed: with each look a page of them is read again. */
  async function check(newest: Page<Item>): Promise<void> {
    const { cursor, top } = turn ?? { cursor: newest.next, top: bottomOf(newest) };
    const page = cursor && top > reach ? await read(reader.longestLook, cursor) : null;
    const bottom = page ? Math.max(bottomOf(page, top), reach) : reach;
    if (page) known.take('service', page.items, { bottom, top });
    turn = page?.next && bottom > reach ? { cursor: page.next, top: bottom } : undefined;
  }

  return {
    reach: () => reach + 1,
    hasMore: () => next !== undefined,
    hasTold: () => reach < Infinity,
    isAnswering: () => isAnswering,

    /** Takes what is new. False when so much came meanwhile that the list has to begin anew. */
    async look(wanted: number): Promise<boolean> {
      const askedAt = Date.now();
      // The last one only tells since when all is there.
      const newest = await read(Math.min(Math.max(wanted + 1, known.count('service')), reader.longestLook));
      const pages = newest ? [newest] : [];
      for (let last = newest; last && bottomOf(last) > latest;) {
        if (pages.length === MOST_MISSED_PAGES) return false;
        last = await read(reader.longestPage, last.next);
        if (!last) return true;
        pages.push(last);
      }
      const last = pages.at(-1);
      if (!newest || !last) return true;
      const bottom = bottomOf(last);
      known.take(
        'service',
        pages.flatMap(({ items }) => items),
        { bottom },
      );
      latest = Math.max(-Infinity, ...newest.items.map(({ at }) => at));
      if (bottom < reach) [reach, next] = [bottom, last.next];
      known.settleOwn(askedAt);
      await check(last);
      return true;
    },

    letGo(since: number): void {
      const bottom = Math.max(...[...cursors.keys()].filter((top) => top < since));
      if (bottom > reach) [reach, next] = [bottom, cursors.get(bottom)];
      for (const top of cursors.keys()) if (top <= reach) cursors.delete(top);
    },

    async readOn(count = reader.longestPage): Promise<boolean> {
      const from = next;
      const page = from === undefined ? null : await read(count, from);
      if (!page || from !== next) return false;
      const bottom = bottomOf(page, reach);
      known.take('service', page.items, { bottom, top: reach });
      [reach, next] = [bottom, page.next];
      return true;
    },
  } satisfies Feed & { look: unknown };
}
