/*
 * Runs the paging list against a small service kept in memory and compares what the list knows
 * with what the service holds. `createList` builds both: a newest-first array that the tests
 * change, and the pages that read it through a callback. The tests share one course: load part of
 * the list, change the service, refresh, compare. The numbers are chosen so that changes fall
 * inside or beyond the pages of 50.
 */
import type { Comment } from '@/services/records';
import { createPages } from './commentsPages';

/** A service with so many comments, the newest first, and its list as the app reads it. */
function createList(count: number) {
  const comments = Array.from({ length: count }, (_, index) => ({ id: `${count - index}`, created_at: count - index }));
  let isSilent = false;
  const pages = createPages(async (cursor, size) => {
    if (isSilent) return null;
    // The cursor is the `created_at` of the last comment given, and strictly less than it keeps
    // that comment from coming twice.
    const rest = comments.filter(({ created_at }) => cursor === null || created_at < Number(cursor));
    const page = rest.slice(0, size);
    return {
      comments: page.map((comment) => ({ ...comment }) as Comment),
      cursor: rest.length > size ? String(page.at(-1)?.created_at) : null,
    };
  });
  return {
    pages,
    add(more: number): void {
      const newest = comments[0]?.created_at ?? 0;
      const added = Array.from({ length: more }, (_, index) => newest + more - index);
      comments.unshift(...added.map((time) => ({ id: `${time}`, created_at: time })));
    },
    remove: (id: number) =>
      comments.splice(
        comments.findIndex(({ created_at }) => created_at === id),
        1,
      ),
    setSilent: (next: boolean) => void (isSilent = next),
    known: () =>
      pages
        .comments()
        .map(({ created_at }) => created_at)
        .sort((a, b) => b - a),
    /** What the service has, as far down as the list reaches. */
    expected: (length: number) => comments.slice(0, length).map(({ created_at }) => created_at),
  };
}

async function load(list: ReturnType<typeof createList>, count: number): Promise<void> {
  await list.pages.refresh(10);
  // From 10 comments, steps of 50 give 60 and then 110, so a `count` of 110 is met exactly.
  while (list.known().length < count) await list.pages.loadOlder(50);
}

test.each([5, 60, 280])('%d comments that arrive between two looks leave no hole', async (arrived) => {
  const list = createList(200);
  await load(list, 110);
  list.add(arrived);
  await list.pages.refresh(10);
  expect(list.known()).toEqual(list.expected(110 + arrived));
});

test('after very many the list begins anew, and goes on from there', async () => {
  const list = createList(200);
  await load(list, 110);
  // The first page and six more hold 350 comments, 1200 down to 851, which still don't touch the
  // newest known one, 200.
  list.add(1000);
  await list.pages.refresh(10);
  const { length } = list.known();
  expect(list.known()).toEqual(list.expected(length));
  await list.pages.loadOlder(20);
  expect(list.known()).toEqual(list.expected(length + 20));
});

test('what is removed far down leaves the list too, without a pause in what is new', async () => {
  const list = createList(300);
  await load(list, 210);
  // 299 falls within the page that `refresh` reads; 150 and 95 lie deeper, so `checkRest` has to
  // find them gone.
  for (const id of [299, 150, 95]) list.remove(id);
  list.add(1);
  await list.pages.refresh(10);
  while (list.pages.hasRest()) {
    await list.pages.checkRest();
  }
  expect(list.known()).toEqual(list.expected(list.known().length));
});

test('who comes back sees the newest at once, and who has no connection keeps the rest', async () => {
  const list = createList(100);
  await load(list, 60);
  list.setSilent(true);
  expect(await list.pages.refresh(10)).toBe(false);
  expect(list.known()).toHaveLength(60);
  // After `leave` the next refresh takes only the 10 asked for instead of holding on to all 60.
  list.pages.leave();
  list.setSilent(false);
  list.remove(70);
  await list.pages.refresh(10);
  expect(list.known()).toEqual(list.expected(10));
  expect(list.pages.hasMore()).toBe(true);
});
