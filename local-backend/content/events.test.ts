/**
 * Loads the modules afresh under a faked clock, since the events module fixes its calm span when
 * it loads, and collects the starts and finishes near that time. The test then loads them again
 * one minute before each moment found.
 */
const MINUTE = 60_000;

/** When events of that day begin or end, as services tell it that start at a moment. */
function changesOf(now: number): number[] {
  jest.useFakeTimers({ now });
  let changes: number[] = [];
  jest.isolateModules(() => {
    const { listedFights, soonEventId }: typeof import('./events') = require('./events');
    const { LIVE }: typeof import('./season') = require('./season');
    const { textsOf }: typeof import('./texts') = require('./texts');
    const soonId = soonEventId(now);
    const fights = listedFights({ season: LIVE, now, texts: textsOf('en'), origin: '', soonId });
    changes = fights.filter(({ id }) => id !== soonId).flatMap(({ start, finish }) => [start, finish]);
  });
  jest.useRealTimers();
  return changes.filter((time) => Math.abs(time - now) < 12 * 60 * MINUTE);
}

test('while the services have just started, no event begins or ends but the one that is meant to', () => {
  const moments = changesOf(Date.UTC(2027, 0, 2, 12, 50));
  expect(moments.length).toBeGreaterThan(4);
  for (const moment of moments) {
    // A service started a minute earlier has this moment inside its five calm minutes, so it must
    // have moved.
    const now = moment - MINUTE;
    expect(changesOf(now).filter((time) => time >= now && time < now + 4 * MINUTE)).toEqual([]);
  }
});
