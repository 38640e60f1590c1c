import { emitAppState } from '@/platform/appState';
import { joinRounds } from './rounds';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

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
  const leaves = Array.from({ length: 50 }, (_, index) => join(index, () => isSeen && index % 2 === 0));
  await pass(60_000);
  expect(looks.length).toBeGreaterThan(50);
  expect(looks.length).toBeLessThanOrEqual(61);
  expect(new Set(looks.map(({ index }) => index)).size).toBe(25);
  for (const [position, { at }] of looks.entries()) {
    expect(at - (looks[position - 1]?.at ?? -1000)).toBeGreaterThanOrEqual(1000);
  }

  looks.length = 0;
  for (const leave of leaves.slice(1)) leave();
  await pass(20_000);
  expect(looks.length).toBeLessThanOrEqual(5);
  isSeen = false;
  looks.length = 0;
  await pass(20_000);
  isSeen = true;
  emitAppState('background');
  await pass(20_000);
  expect(looks).toEqual([]);
  emitAppState('active');
  leaves[0]?.();
  await pass(20_000);
  expect(looks).toEqual([]);
});
