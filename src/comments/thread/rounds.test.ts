import { emitAppState } from '@/platform/appState';
import { standInContentService } from '@/testing/contentService';
import { liveComments } from './liveComments';
import { joinRounds } from './rounds';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * The async variant lets promises settle between timers, which the asynchronous isInSight and look
 * need.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

test('one list a second is asked, each every four seconds at most, and only while somebody sees it', async () => {
  const looks: { index: number; at: number }[] = [];
  const start = Date.now();
  const join = (index: number, isSeen: () => boolean) =>
    joinRounds({
      lookedAt: 0,
      isInSight: async () => isSeen(),
      look: async () => void looks.push({ index, at: Date.now() - start }),
    });
  let isSeen = true;
  // Only even indexes are ever in sight, hence the 25 different lists expected below.
  const leaves = Array.from({ length: 50 }, (_, index) => join(index, () => isSeen && index % 2 === 0));
  await pass(60_000);
  expect(looks.length).toBeGreaterThan(50);
  expect(looks.length).toBeLessThanOrEqual(61);
  expect(new Set(looks.map(({ index }) => index)).size).toBe(25);
  for (const [position, { at }] of looks.entries()) {
    // The first look has none before it and is measured against -1000, so it may come at 0.
    expect(at - (looks[position - 1]?.at ?? -1000)).toBeGreaterThanOrEqual(1000);
  }

  looks.length = 0;
  for (const leave of leaves.slice(1)) leave();
  await pass(20_000);
  // One list is left, and 20 seconds at one look every four seconds make five.
  expect(looks.length).toBeLessThanOrEqual(5);
  isSeen = false;
  looks.length = 0;
  await pass(20_000);
  isSeen = true;
  emitAppState('background');
  await pass(20_000);
  expect(looks).toEqual([]);
  emitAppState('active');
  // The last list leaves as soon as the app is active again, so nothing may be looked at after
  // that either.
  leaves[0]?.();
  await pass(20_000);
  expect(looks).toEqual([]);
});

test('a list that gets no answer is looked at less and less often', async () => {
  const service = standInContentService();
  service.answer = () => ({ status: 503, body: {} });
  const list = liveComments({
    collection: 'newsComments',
    idCollection: '4738beab-a800-4c5b-aa80-87eaad699cbd',
    parents: [],
    order: 'most_recent',
    source: 'news',
  });
  const leave = list.enter(5, async () => true);
  const asked = () => service.requests.filter(({ url }) => url.includes('/comments?')).length;
  await pass(300_000);
  const before = asked();
  expect(before).toBeGreaterThan(3);
  await pass(600_000);
  // Fewer than 12 requests in 600 seconds means more than 50 seconds between them on average.
  expect(asked() - before).toBeLessThan(12);
  service.answer = () => ({ body: { data: [] } });
  await pass(120_000);
  const answered = asked();
  await pass(60_000);
  // After a good answer the pace recovers: more than 10 requests in 60 seconds.
  expect(asked() - answered).toBeGreaterThan(10);
  leave();
});

test('the answers to what has just been written wait for their turn, those to older comments come at once', async () => {
  const service = standInContentService();
  service.answer = () => ({ body: { data: [] } });
  const answersTo = (index: number) =>
    liveComments({
      collection: 'commentsReply',
      idCollection: `00000000-0000-4000-8000-00000000000${index}`,
      parents: ['event'],
      order: 'most_recent',
      source: 'fight',
    });
  const enter = (index: number, answeredAt: number) => answersTo(index).enter(4, async () => true, answeredAt);
  // The first two lists answer comments an hour old and are asked at once; the other six answer
  // comments one second old.
  const leaves = [0, 1, 2, 3, 4, 5, 6, 7].map((index) => enter(index, Date.now() - (index < 2 ? 3_600_000 : 1000)));
  // Counts different parents, not requests, so a second look at the same list adds nothing.
  const asked = () => new Set(service.requests.map(({ url }) => /parent_id=[^&]*/.exec(url)?.[0])).size;
  await pass(100);
  expect(asked()).toBe(2);
  await pass(6000);
  expect(asked()).toBeLessThan(6);
  await pass(9000);
  expect(asked()).toBe(8);
  for (const leave of leaves) leave();
});
