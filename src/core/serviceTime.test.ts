/*
 * Runs the service clock on simulated devices that are right, ahead or behind, with fake timers as
 * the device's clock. Each device is a fresh copy of the module over an in-memory store, so a
 * restart is a second copy given the first one's stored values.
 */
import { second } from './times';

/**
 * The 400 ms count: a date header carries whole seconds, so even a right clock seems 400 ms ahead
 * and must be left alone.
 */
const NOW = Date.UTC(2027, 0, 1, 12, 0, 0, 400);

/** The app on a device whose clock goes wrong by so much. */
function startDevice(kept: Record<string, string> = {}) {
  const values = new Map(Object.entries(kept));
  let time: typeof import('./serviceTime') | undefined;
  // The module keeps its offset in module variables, so two devices sharing one copy would share
  // what they learned.
  jest.isolateModules(() => {
    jest.doMock('./persisted', () => ({
      getNumber: (key: string) => (values.has(key) ? Number(values.get(key)) : undefined),
      setValue: (key: string, value: unknown) => values.set(key, JSON.stringify(value)),
    }));
    time = require('./serviceTime') as typeof import('./serviceTime');
  });
  return { ...time!, values };
}

const answer = (time: number, others: Record<string, string> = {}) => ({
  headers: new Headers({ date: new Date(time).toUTCString(), ...others }),
});

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['is right', 0],
  ['is ten minutes ahead', 600_000],
  ['is a day behind', -86_400_000],
])('a device whose clock %s soon knows the time to the second', (_name, wrong) => {
  jest.setSystemTime(NOW + wrong);
  const { serviceNow, learnServiceTime } = startDevice();
  // Ten minutes ahead, the offset becomes -599,200 ms, which puts the service time 800 ms past
  // NOW: within the second allowed.
  learnServiceTime(answer(NOW), Date.now() - 200);
  expect(Math.abs(serviceNow() - NOW)).toBeLessThanOrEqual(wrong ? second : 0);
});

test('an answer that was kept on the way tells no time', () => {
  jest.setSystemTime(NOW);
  const { serviceNow, learnServiceTime } = startDevice();
  learnServiceTime(answer(NOW - 60_000, { age: '60' }), NOW);
  learnServiceTime(answer(NOW - 60_000, { 'cache-control': 'private, max-age=300' }), NOW);
  learnServiceTime({ headers: new Headers() }, NOW);
  learnServiceTime({}, NOW);
  expect(serviceNow()).toBe(NOW);
});

test('what was learned holds after a restart without a connection, until the clock is set right', () => {
  jest.setSystemTime(NOW + 600_000);
  const first = startDevice();
  first.learnServiceTime(answer(NOW), Date.now());
  const next = startDevice(Object.fromEntries(first.values));
  expect(Math.abs(next.serviceNow() - NOW)).toBeLessThanOrEqual(second);

  // The stored offset of -599,400 ms would now give a time before the last one told, so it is
  // dropped for 0.
  jest.setSystemTime(NOW + 5 * second);
  for (const device of [next, startDevice(Object.fromEntries(first.values))]) {
    expect(device.serviceNow()).toBe(Date.now());
    device.learnServiceTime(answer(Date.now()), Date.now());
    expect(Math.abs(device.serviceNow() - Date.now())).toBeLessThanOrEqual(second);
  }
});

test('what is written in one moment keeps its order, and a clock that was set right is believed', () => {
  jest.setSystemTime(NOW + 600_000);
  const { nextServiceTime } = startDevice();
  expect([nextServiceTime(), nextServiceTime(), nextServiceTime()]).toEqual(
    [600_000, 600_001, 600_002].map((t) => NOW + t),
  );
  // The last time given lies ten minutes ahead, not within a second, so counting on from it stops.
  jest.setSystemTime(NOW);
  expect(nextServiceTime()).toBe(NOW);
});
