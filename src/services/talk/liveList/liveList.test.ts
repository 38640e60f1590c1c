/*
 * Runs the live list against an in-memory service whose items are one moment apart, so that a
 * hole, a duplicate or a wrong order shows in a plain row of numbers. A test builds a reader,
 * alters the service's array, makes the list look or load older items, and checks the times that
 * show. The array, the silence flag and the set of kept ids live in one closure that the reader's
 * helpers share. A change to the array reaches the list only through a later read.
 */
import { store } from '@/core/store';
import { timeout } from '@/core/utils/timeout';
import { remoteConfig } from '@/platform/remoteConfig';
import { collection, getFirestore } from '@/platform/documents';
import type { RemarkId } from '../ids';
import type { Visible } from '../visibility';
import { createLiveList } from './liveList';

type Item = { id: RemarkId; created_at: number; likes: number; visible?: Visible };

beforeAll(() => remoteConfig.setDefaults({ mysql_write_comments: 'mysql' }));

const toItem = (time: number, isHidden = false): Item => ({
  id: `${time}` as RemarkId,
  created_at: time,
  likes: 0,
  ...(isHidden && { visible: 'invisible' }),
});

/** A service with so many items, one a moment, and the list of a reader who has seen `read` of them. */
async function createReader(count: number, read: number, isHidden: (time: number) => boolean = () => false) {
  let items: Item[] = [];
  const add = (more: number) => {
    const newest = items[0]?.created_at ?? 0;
    // Newest first, going on from the newest there is: with 200 at the top, adding 5 gives 205
    // down to 201.
    const added = Array.from({ length: more }, (_, index) => newest + more - index);
    items = [...added.map((time) => toItem(time, isHidden(time))), ...items];
  };
  add(count);
  const service = { isSilent: false };
  /** What else the app keeps of each. */
  const kept = new Set<string>();
  const live = createLiveList<Item>({
    domain: 'comments',
    service: {
      async readPage(size, cursor) {
        if (service.isSilent) return null;
        const rest = items.filter(({ created_at }) => cursor === undefined || created_at < Number(cursor));
        // Each read hands out fresh copies, so a record can stay the same object only if the list
        // itself recognises unchanged content.
        const page = rest.slice(0, size).map((item) => ({ item: { ...item }, at: item.created_at }));
        for (const { item } of page) kept.add(item.id);
        return { items: page, next: rest.length > size ? String(page.at(-1)?.at) : undefined };
      },
      longestPage: 50,
      longestLook: 50,
    },
    documents: { query: collection(getFirestore(), 'nowhere'), toItem: () => undefined },
    isVisible: ({ visible }) => !visible,
    compare: (a, b) => b.created_at - a.created_at,
    // No look comes by itself, so a test decides when the service is asked again.
    keepLooking: () => () => {},
    onLetGo: (ids) => ids.forEach((id) => kept.delete(id)),
  });
  const leave = live.enter(10);
  await live.refresh();
  const known = () => store.get(live.state).items.map(({ created_at }) => created_at);
  // `read` mustn't exceed the number of visible items, or this never ends.
  while (known().length < read) await live.loadOlder(50);
  return {
    live,
    leave,
    service,
    kept,
    add,
    known,
    remove: (...ids: number[]) => void (items = items.filter(({ created_at }) => !ids.includes(created_at))),
    change: (id: number, change: Partial<Item>) =>
      void (items = items.map((item) => (item.created_at === id ? { ...item, ...change } : item))),
    /** What the service has, as far down as the list reaches. */
    expected: () => items.slice(0, known().length).map(({ created_at }) => created_at),
    /** Looks, and waits until nothing comes any more. */
    async look(): Promise<void> {
      await live.refresh();
      // A refresh doesn't wait for the filling it starts, so this pauses until the count stands
      // still; starting at -1 ensures one pause at least.
      for (let before = -1; before !== known().length;) {
        before = known().length;
        await timeout(5);
      }
    },
  };
}

// A page holds 50 at most: 5 fit into the first, 60 need a second, and 280 need six or more, still
// within the ten that one look may read.
test.each([5, 60, 280])('%d that arrive between two looks leave no hole', async (arrived) => {
  const reader = await createReader(200, 110);
  const { length } = reader.known();
  reader.add(arrived);
  await reader.look();
  expect(reader.known()).toHaveLength(length + arrived);
  expect(reader.known()).toEqual(reader.expected());
});

test('an own remark says nothing about where a hole ends', async () => {
  const reader = await createReader(20, 20);
  // Were 5000 taken for the newest arrival, the look would stop after its first page, which ends
  // at 111 or above, and everything between that and 20 would be lacking.
  reader.live.addOwn({ id: 'own' as RemarkId, created_at: 5000, likes: 0 });
  reader.add(140);
  await reader.look();
  expect(reader.known()).toEqual([5000, ...Array.from({ length: 160 }, (_, index) => 160 - index)]);
});

test('after very many the list begins anew, and goes on from there', async () => {
  const reader = await createReader(200, 110);
  // Ten pages of 50 can't reach down to the 200 known before, so the look gives up and the list
  // starts over instead of showing a gap.
  reader.add(1000);
  await reader.look();
  const { length } = reader.known();
  expect(length).toBeLessThan(700);
  expect(reader.known()).toEqual(reader.expected());
  await reader.live.loadOlder(20);
  expect(reader.known()).toHaveLength(length + 20);
  expect(reader.known()).toEqual(reader.expected());
});

test('what is removed far down leaves the list too, and what changes there is seen, with nothing new missed', async () => {
  const reader = await createReader(300, 210);
  reader.remove(299, 150, 95);
  reader.change(120, { likes: 7 });
  reader.add(1);
  await reader.look();
  expect(reader.known()[0]).toBe(301);
  // Each look rereads just one page further down, so about four are needed to get through some 210
  // items; ten leave room.
  for (let turn = 0; turn < 10; turn += 1) await reader.look();
  expect(reader.known()).toEqual(reader.expected());
  expect(store.get(reader.live.state).items.find(({ created_at }) => created_at === 120)?.likes).toBe(7);
});

test('what came again unchanged stays the same record, and an unchanged list the same list', async () => {
  const reader = await createReader(30, 30);
  const { items } = store.get(reader.live.state);
  await reader.look();
  expect(store.get(reader.live.state).items).toBe(items);
  reader.change(30, { likes: 1 });
  await reader.look();
  const changed = store.get(reader.live.state).items;
  expect(changed.map((item, index) => item === items[index])).toEqual([false, ...Array(29).fill(true)]);
});

test('while the service is silent the list stays, and who asks for older ones gets them once it answers', async () => {
  const reader = await createReader(100, 60);
  const { length } = reader.known();
  reader.service.isSilent = true;
  await reader.look();
  await reader.live.loadOlder(10);
  expect(reader.known()).toHaveLength(length);
  reader.service.isSilent = false;
  // The failed reads left the cursor where it was, so this goes on from the same place.
  await reader.live.loadOlder(10);
  expect(reader.known()).toEqual(reader.expected());
  expect(reader.known()).toHaveLength(length + 10);
});

test('hidden ones are passed over: at the top, where nobody could scroll on, and further down', async () => {
  // Only 150 to 141 and 90 to 1 are visible, so the first pages show nothing and the list has to
  // read on unasked.
  const reader = await createReader(200, 0, (time) => time > 150 || (time > 90 && time <= 140));
  await reader.look();
  expect(reader.known().length).toBeGreaterThanOrEqual(10);
  await reader.live.loadOlder(10);
  expect(reader.known().slice(0, 12)).toEqual([150, 149, 148, 147, 146, 145, 144, 143, 142, 141, 90, 89]);
});

test('who has gone back to the beginning of a long night keeps the place, also after a look at something else', async () => {
  const reader = await createReader(300, 60);
  const place = reader.known().at(-1)!;
  reader.live.addReader(() => place);
  for (let hour = 0; hour < 60; hour += 1) {
    reader.add(45);
    await reader.live.refresh();
  }
  // This ends only the watching; the place was registered separately and still holds.
  reader.leave();
  reader.live.enter(10);
  await reader.look();
  expect(reader.known()).toContain(place);
  expect(reader.known()).toEqual(reader.expected());
});

test('what couldn’t be sent yet stays with all that was said since', async () => {
  const reader = await createReader(60, 0);
  // Half a moment keeps it apart from 60 and 61. It is never stored, so the 900 that follow must
  // stay with it.
  reader.live.addOwn({ id: 'own' as RemarkId, created_at: 60.5, likes: 0 });
  for (let hour = 0; hour < 20; hour += 1) {
    reader.add(45);
    await reader.look();
  }
  expect(reader.known()).toContain(60.5);
  expect(reader.known().length).toBeGreaterThan(900);
  reader.live.change('own' as RemarkId, () => undefined);
  await reader.look();
  expect(reader.known().length).toBeLessThan(400);
});

test('a long evening leaves some hundred, more for who reads further back, and all of it can be read again', async () => {
  const reader = await createReader(60, 0);
  const spendHours = async (hours: number) => {
    for (let hour = 0; hour < hours; hour += 1) {
      reader.add(45);
      await reader.look();
      expect(reader.known()).toEqual(reader.expected());
    }
  };
  await spendHours(40);
  // Cutting starts once more than 300 showed, so 300 and an hour's 45 still stay below 400.
  expect(reader.known().length).toBeLessThan(400);
  expect(reader.kept.size).toBeLessThan(400);
  const place = reader.known()[150]!;
  const leave = reader.live.addReader(() => place);
  await spendHours(40);
  expect(reader.known()).toContain(place);
  leave();
  await spendHours(1);
  expect(reader.known().length).toBeLessThan(400);
  // Zero is older than any item, so nothing is let go while the list reads back through the 3705
  // there are.
  reader.live.addReader(() => 0);
  while (reader.known().length < 3000) await reader.live.loadOlder(50);
  expect(reader.known()).toEqual(reader.expected());
});
