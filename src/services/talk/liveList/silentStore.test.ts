import { store } from '@/core/store';
import type { DocumentSnapshot, QuerySnapshot } from '@/platform/documents';
import { minute } from '@/core/times';
import { remoteConfig } from '@/platform/remoteConfig';
import type { RemarkId, ServiceId } from '../ids';
import { createLiveList } from './liveList';

type Item = { id: RemarkId; created_at: number };
type Take = (snapshot: QuerySnapshot) => void;

/**
 * One function for each subscription still open, so its size counts the open listeners. The `mock`
 * prefix matters here: Jest lifts `jest.mock` above the other code and lets its factory use only
 * outer variables named that way.
 */
const mockListeners = new Set<() => void>();
/**
 * `times` has to be kept newest first by the tests, since the mock cuts pages from the front
 * without sorting.
 */
const mockDocuments = { times: [] as number[], isSilent: false, asked: 0 };
/**
 * The id is the time as text, so documents of the same time share one id.
 */
const mockDocumentAt = (created_at: number) =>
  ({
    id: `${created_at}`,
    data: () => ({ created_at }),
    metadata: { hasPendingWrites: false },
  }) as unknown as DocumentSnapshot;

jest.mock('@/platform/documents', () => ({
  limit: (size: number) => ({ size }),
  startAt: (top: number) => ({ top }),
  // Merges the constraints into one object: `limit(50)` and `startAt(150)` become `{ size: 50,
  // top: 150 }`, which `onSnapshot` takes apart.
  query: (_all: unknown, ...constraints: object[]) => Object.assign({}, ...constraints),
  onSnapshot({ size, top = Infinity }: { size: number; top?: number }, _options: unknown, take: Take) {
    const tell = () => {
      // The top is inclusive: size 3 from 150 gives 150, 149 and 148. Times that are texts are
      // found only without a top.
      const found = mockDocuments.times.filter((time) => top === Infinity || (typeof time === 'number' && time <= top));
      const docs = found.slice(0, size).map(mockDocumentAt);
      // A silent store still sends its documents, but marked as coming from the cache.
      take({ docs, size: docs.length, metadata: { fromCache: mockDocuments.isSilent } } as unknown as QuerySnapshot);
    };
    mockDocuments.asked += 1;
    // Turns an endless round of subscribing into a failure instead of a test that never ends.
    if (mockDocuments.asked > 1000) throw new Error('They are listened to again and again.');
    mockListeners.add(tell);
    // The first snapshot comes after `onSnapshot` has returned, and not at all if the listener was
    // dropped in between.
    void Promise.resolve().then(() => mockListeners.has(tell) && tell());
    return () => void mockListeners.delete(tell);
  },
}));

/**
 * Counts down with both ends included: `range(200, 191)` is ten numbers, and `range(100, 101)` is
 * empty.
 */
const range = (from: number, to: number): number[] => Array.from({ length: from - to + 1 }, (_, index) => from - index);

/** Whether the lists are looked at again and again. */
let looksAgain = false;

/** A list that both stores have; `times` tells what of it is at the service. */
function createReader(times: number[], isWhole = false, remembered: Item[] = []) {
  const service = {
    times,
    asked: 0,
    // Awaited before a page is put together; tests replace it with a promise that rejects or never
    // settles.
    answer: (): Promise<unknown> => Promise.resolve(),
    /** When those arrived that came late. */
    arrivals: {} as Record<number, number>,
    /** Set where it doesn't tell which document a record is: once that is known, it shows under the document's id. */
    isMatched: undefined as boolean | undefined,
  };
  // The record's own id is `200.0` and the document's `200`. `shownId` looks at `isMatched` on
  // each call, so a match can become known after the page was handed over.
  const recordOf = (id: RemarkId) => {
    const own = `${id}.0` as ServiceId;
    return service.isMatched === undefined
      ? {}
      : { record: { id: own, shownId: () => (service.isMatched ? id : own) } };
  };
  const live = createLiveList<Item>({
    domain: 'comments',
    service: {
      async readPage(size, cursor) {
        // Counted before the wait, so requests that fail or hang count too.
        service.asked += 1;
        await service.answer();
        // An item that arrived late keeps the id of when it was written, but is dated and sorted
        // by its arrival.
        const rest = service.times
          .map((time) => ({ id: `${time}` as RemarkId, created_at: service.arrivals[time] ?? time }))
          .filter(({ created_at }) => cursor === undefined || created_at < Number(cursor))
          .sort((a, b) => b.created_at - a.created_at);
        const items = rest.slice(0, size).map((item) => ({ item, at: item.created_at, ...recordOf(item.id) }));
        // The cursor is the date of the last item, and the next page takes what is strictly older:
        // 200 to 151 gives `151`, and the next page begins at 150.
        return { items, next: rest.length > size ? String(items.at(-1)?.at) : undefined };
      },
      longestPage: 50,
      longestLook: 50,
    },
    documents: {
      query: undefined as never,
      toItem: (document) => ({ id: document.id as RemarkId, created_at: Number(document.data()?.created_at) }),
      // Finds nothing for a time that is no longer among the documents, which is how a deleted one
      // looks.
      find: async ({ id }) => (mockDocuments.times.includes(Number(id)) ? [mockDocumentAt(Number(id))] : []),
    },
    isWhole,
    remembered,
    isVisible: ({ created_at }) => created_at < 1e6,
    compare: (a, b) => b.created_at - a.created_at,
    // Looks once at once. The timer ticks every four seconds in any case, but looks again only
    // while `looksAgain` is set.
    keepLooking(look) {
      void look();
      const timer = setInterval(() => looksAgain && void look(), 4000);
      return () => clearInterval(timer);
    },
  });
  // As numbers, `200.0` and `200` are the same, so a change from one id to the other doesn't count
  // as a change of what shows.
  return { live, service, shown: () => store.get(live.state).items.map(({ id }) => Number(id)) };
}

/**
 * The async variant also lets promises settle between the timers.
 */
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

beforeEach(() => {
  looksAgain = false;
  jest.useFakeTimers();
  // Changes the object in place, because the mocked module holds on to this very one.
  Object.assign(mockDocuments, { times: range(200, 1), isSilent: false, asked: 0 });
});
afterEach(() => {
  // Most tests never leave their list, and its listeners would otherwise be told and counted in
  // the next test.
  mockListeners.clear();
  jest.useRealTimers();
});

test('what only the documents have is there once they answer, as far back as the reader has gone', async () => {
  mockDocuments.isSilent = true;
  const { live, shown } = createReader(range(200, 1).filter((time) => time !== 130));
  live.enter(10);
  await pass(2);
  // Time has to pass beside the request: awaited alone, `loadOlder` could wait for a timer that
  // nobody moves.
  while (shown().length < 100) await Promise.all([live.loadOlder(50), pass(11)]);
  expect(shown()).not.toContain(130);
  const { length } = shown();
  mockDocuments.isSilent = false;
  for (const tell of mockListeners) tell();
  // The answer mustn't change the length at once; a second later 130 has filled its gap.
  expect(shown()).toHaveLength(length);
  await pass(1);
  expect(shown().slice(0, 100)).toEqual(range(200, 101));
});

test('what only the service has is there once it answers, as far back as the reader has gone', async () => {
  mockDocuments.times = range(200, 1).filter((time) => time !== 130);
  const { live, service, shown } = createReader(range(200, 1));
  service.answer = () => Promise.reject(new Error('down'));
  live.enter(10);
  await pass(2);
  while (shown().length < 100) await Promise.all([live.loadOlder(50), pass(11)]);
  service.answer = () => Promise.resolve();
  await Promise.all([live.refresh(), pass(1)]);
  expect(shown().slice(0, 100)).toEqual(range(200, 101));
});

test('what shows stays while it turns out which document it is', async () => {
  mockDocuments.isSilent = true;
  const { live, service, shown } = createReader(range(200, 1));
  service.isMatched = false;
  live.enter(10);
  await pass(11);
  void live.loadOlder(30);
  await pass(11);
  const before = shown();
  expect(before.length).toBeGreaterThan(30);
  service.isMatched = true;
  mockDocuments.isSilent = false;
  for (const tell of mockListeners) tell();
  expect(shown()).toEqual(before);
  await pass(2);
  expect(shown().slice(0, before.length)).toEqual(before);
});

test('who comes back while the documents are silent gets older ones from the service', async () => {
  const { live, shown } = createReader(range(200, 1));
  const leave = live.enter(10);
  await pass(2);
  leave();
  mockDocuments.isSilent = true;
  live.enter(10);
  await pass(11);
  const { length } = shown();
  void live.loadOlder(30);
  await pass(11);
  expect(shown().length).toBeGreaterThan(length + 10);
});

test('what was written here and deleted before its author looked again is gone, without the service as well', async () => {
  await remoteConfig.setDefaults({ mysql_write_comments: 'firebase' });
  const { live, shown } = createReader(range(200, 1));
  const leave = live.enter(10);
  await pass(2);
  leave();
  // Neither is among the documents. Only 201 is marked as stored, so its absence means that it was
  // deleted, while 202 may still be on its way and stays.
  for (const created_at of [201, 202]) live.addOwn({ id: `${created_at}` as RemarkId, created_at });
  live.storeOwn('201' as RemarkId);
  await pass(1);
  live.enter(10);
  await pass(2);
  await remoteConfig.setDefaults({ mysql_write_comments: 'both' });
  expect(shown().slice(0, 2)).toEqual([202, 200]);
});

test('a view that wants more than the one before gets as many', async () => {
  const { live, shown } = createReader(range(200, 1));
  live.enter(4);
  await pass(2);
  live.enter(50);
  await pass(2);
  expect(shown().slice(0, 50)).toEqual(range(200, 151));
});

test('a request that hangs holds up nobody who signs in meanwhile', async () => {
  const { live, service, shown } = createReader(range(200, 1));
  service.answer = () => new Promise(() => {});
  live.enter(10);
  await pass(2);
  expect(shown().length).toBeGreaterThan(0);
  service.answer = () => Promise.resolve();
  live.reset();
  expect(shown()).toEqual([]);
  // Nobody enters again after the reset: the view that is still there has to be filled anew,
  // although the first request never settles.
  await pass(2);
  expect(shown().slice(0, 10)).toEqual(range(200, 191));
});

test.each([false, true])(
  'a list in another order than time shows as a whole, with a silent service: %s',
  async (isSilent) => {
    const { live, service, shown } = createReader(range(200, 1), true);
    if (isSilent) service.answer = () => Promise.reject(new Error('down'));
    const seen: number[] = [];
    // Notes each new length. As nothing is noted yet at first, even an empty list would be
    // recorded, so `[200]` means no partial state was told on the way.
    store.sub(live.state, () => shown().length !== seen.at(-1) && seen.push(shown().length));
    live.enter(50);
    await pass(2);
    expect(seen).toEqual([200]);
  },
);

test('what arrives late stands where it was written, for those who come later too', async () => {
  const { live, service, shown } = createReader(range(170, 1));
  live.enter(10);
  await pass(2);
  expect(shown().slice(0, 10)).toEqual(range(200, 191));
  service.times = range(200, 1);
  // One author after the other.
  service.arrivals = Object.fromEntries(range(200, 171).map((time) => [time, 1000 + (time % 3) * 100 + time]));
  await Promise.all([live.refresh(), pass(2)]);
  expect(shown().slice(0, 10)).toEqual(range(200, 191));
  const late = createReader(service.times);
  late.service.arrivals = service.arrivals;
  late.live.enter(10);
  await pass(2);
  expect(late.shown().slice(0, 10)).toEqual(range(200, 191));
});

test.each([0, 10])('a list with something in it is never told to be empty, with %d remembered', async (count) => {
  // With a count of 0 this is `range(100, 101)`, which is empty; with 10 it is 100 to 91.
  const remembered = range(100, 101 - count).map((time) => ({ id: `${time}` as RemarkId, created_at: time }));
  const { live, service, shown } = createReader(range(200, 1), false, remembered);
  service.arrivals = Object.fromEntries(range(200, 171).map((time) => [time, 1000 + (time % 3) * 100 + time]));
  const isEmpty: boolean[] = [];
  store.sub(live.state, () => {
    const { isKnown, loading, items } = store.get(live.state);
    // No items while the list is known, or while nothing is loading, is what a view would show as
    // empty.
    isEmpty.push(!items.length && (isKnown || !loading));
  });
  live.enter(10);
  await pass(2);
  expect(shown().slice(0, 10)).toEqual(range(200, 191));
  expect(isEmpty).not.toContain(true);
});

test('a question that hangs is asked again after ten seconds, and its answer isn’t waited for', async () => {
  mockDocuments.isSilent = true;
  const { live, service, shown } = createReader(range(200, 1));
  // `asked` has gone up already when this is called, so the first request hangs and the second is
  // answered.
  service.answer = () => (service.asked > 1 ? Promise.resolve() : new Promise(() => {}));
  live.enter(10);
  await pass(9);
  expect([service.asked, live.isSeen()]).toEqual([1, true]);
  await pass(2);
  expect(shown().slice(0, 10)).toEqual(range(200, 191));
});

test('a service that gives no answer is looked at less and less often, and again as before once it does', async () => {
  looksAgain = true;
  const { live, service } = createReader(range(200, 1));
  service.answer = () => Promise.reject(new Error('down'));
  const leave = live.enter(10);
  await pass(300);
  service.asked = 0;
  await pass(600);
  // The timer ticks 150 times in these ten minutes, so most ticks must pass without a request.
  expect(service.asked).toBeLessThan(20);
  service.answer = () => Promise.resolve();
  await pass(70);
  service.asked = 0;
  await pass(60);
  expect(service.asked).toBeGreaterThan(10);
  leave();
});

test.each(['firebase', 'both'])(
  'a long evening takes a few listeners, and nothing in it is missed: "%s"',
  async (mode) => {
    await remoteConfig.setDefaults({ mysql_write_comments: mode });
    const { live, service, shown } = createReader(range(200, 1));
    const tellAll = async () => {
      // Goes through a copy, since a listener added to the set during the loop would be called in
      // the same round.
      for (const tell of [...mockListeners]) tell();
      await pass(0.01);
    };
    live.enter(10);
    await pass(2);
    for (let time = 201; time <= 2000; time += 1) {
      mockDocuments.times = [time, ...mockDocuments.times];
      service.times = mockDocuments.times;
      await tellAll();
      if (time % 12 === 0) await live.refresh();
    }
    const { length } = shown();
    expect(length).toBeGreaterThan(150);
    expect(length).toBeLessThan(400);
    // As many numbers as show, counted down from the newest: a gap or a duplicate anywhere would
    // break the equality.
    expect(shown()).toEqual(range(2000, 2001 - length));
    expect(mockListeners.size).toBeLessThan(8);

    // What is kept stays followed, and so does what is read again.
    live.addReader(() => 0);
    await Promise.all([live.loadOlder(300), pass(1)]);
    expect(shown().length).toBeGreaterThanOrEqual(length + 150);
    // More than 150 show, so 1850 is still among what was kept. The last one lies eleven below the
    // oldest of those, and is there only because older ones were read again.
    const removed = [1990, 1930, 1850, 1990 - length];
    mockDocuments.times = mockDocuments.times.filter((time) => !removed.includes(time));
    service.times = mockDocuments.times;
    await tellAll();
    expect(shown()).toEqual(mockDocuments.times.slice(0, shown().length));
    await remoteConfig.setDefaults({ mysql_write_comments: 'both' });
  },
);

test.each([
  ['whose time is a text', Array(100).fill('5')],
  ['dated far ahead', range(9e15, 9e15 - 99)],
  ['dated soon', range(Date.now() + 3 * minute, Date.now() + 3 * minute - 99)],
])('a hundred documents %s take nothing from a list', async (_name, strange) => {
  await remoteConfig.setDefaults({ mysql_write_comments: 'firebase' });
  // The strange ones stand in front, so a listener for fewer than a hundred without a top gets
  // nothing else.
  mockDocuments.times = [...strange, ...range(200, 1)];
  const { live, shown } = createReader([]);
  const leave = live.enter(10);
  await pass(20);
  const seen = () => shown().filter((time) => time < 1000);
  expect(seen().slice(0, 10)).toEqual(range(200, 191));
  for (let time = 201; time < 600; time += 1) {
    // Behind the hundred strange ones and before the newest ordinary one, which keeps the order.
    mockDocuments.times.splice(100, 0, time);
    for (const tell of [...mockListeners]) tell();
    await pass(0.01);
  }
  expect(seen().slice(0, 100)).toEqual(range(599, 500));
  leave();
  await remoteConfig.setDefaults({ mysql_write_comments: 'both' });
});

test('thousands in one moment hold nobody up', async () => {
  await remoteConfig.setDefaults({ mysql_write_comments: 'firebase' });
  // All 3000 share the id `190` and show as one. A page of them ends at the time it began with, so
  // starting again from its last time leads no further.
  mockDocuments.times = [...range(200, 191), ...Array(3000).fill(190), ...range(189, 1)];
  const { live, shown } = createReader([]);
  const leave = live.enter(50);
  await pass(60);
  expect(mockListeners.size).toBeLessThan(12);
  expect(shown().slice(0, 50)).toEqual(range(200, 151));
  leave();
  await remoteConfig.setDefaults({ mysql_write_comments: 'both' });
});
