/*
 * Drives the retry logic on fake timers, with services that the tests switch off and on. One group
 * of cases follows a single waiter and its growing pauses; others follow the light question that
 * finds out when a service is back and then calls its waiters. The rest cover what holds tries
 * back, such as a hidden app. Expected counts depend on the mocked random number and on exact
 * seconds.
 */
import { emitAppState } from '@/platform/appState';
import { day, minute, second } from './times';
import { keepTrying, lookAgain, watchService } from './waiting';

beforeEach(() => {
  // With random at 0.5 a doubt leads to a question after 0.5 s, and the shortest pause of 8 s is
  // stretched by an eighth to 9 s.
  jest.useFakeTimers();
  jest.spyOn(Math, 'random').mockReturnValue(0.5);
});
afterEach(() => jest.useRealTimers());

/**
 * The async form also lets promises settle between timers, without which a failed try would never
 * schedule the next.
 */
const pass = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * second);
const failing = () => jest.fn(() => Promise.reject<unknown>(new Error('Down')));

/** A service that is asked by a light question, and others for what they need. */
function createService() {
  const state = { isDown: true, questions: 0 };
  const service = watchService(async () => {
    state.questions += 1;
    if (state.isDown) throw new Error('Down');
  });
  // Shares the flag with the question, so work and service recover together.
  const work = jest.fn(() => (state.isDown ? Promise.reject(new Error('Down')) : Promise.resolve()));
  return { state, service, work };
}

test('what fails alone is tried again after growing pauses, until it is stopped', async () => {
  const work = failing();
  const stop = keepTrying(watchService(), work);
  // The first try runs at once and the next follow at 2, 6 and 14 s; the fifth is due at 30 s, one
  // second after this.
  await pass(2 + 4 + 8 + 16 - 1);
  expect(work).toHaveBeenCalledTimes(4);
  // Tries go on at 30, 62, 126 s and so forth up to the twelfth at 4094 s. The next pause is
  // capped at an hour and ends at 7694 s, beyond the 7229 s reached here.
  await pass(2 * 3600);
  // In the end once an hour.
  expect(work).toHaveBeenCalledTimes(12);
  stop();
  await pass(7200);
  expect(work).toHaveBeenCalledTimes(12);
});

test('what is done stays done, also when it ended while it was stopped', async () => {
  const { service, work, state } = createService();
  state.isDown = false;
  keepTrying(service, work);
  const late = failing();
  // Stopped before its rejection arrives: the late failure finds its waiter gone and schedules
  // nothing.
  keepTrying(service, late)();
  await pass(3600);
  expect([work.mock.calls.length, late.mock.calls.length]).toEqual([1, 1]);
});

test('who waits hears of the own service alone', async () => {
  const [own, other] = [createService(), createService()];
  for (const { service, work } of [own, other]) keepTrying(service, work);
  // The tries of its own fall at 62 and 126 s, so a call in the 15 s after this could only come
  // from a service that is back.
  await pass(100);
  const calls = own.work.mock.calls.length;
  other.state.isDown = false;
  await pass(15);
  expect([own.work.mock.calls.length, other.work.mock.calls.length]).toEqual([calls, calls + 1]);
  own.state.isDown = false;
  await pass(15);
  expect(own.work).toHaveBeenCalledTimes(calls + 1);
});

test('in a long outage the pauses grow, and its end is noticed soon', async () => {
  const { state, service, work } = createService();
  keepTrying(service, work);
  await pass(60);
  expect(state.questions).toBeGreaterThan(5);
  await pass(3540);
  expect([state.questions < 70, work.mock.calls.length < 13]).toEqual([true, true]);
  const before = state.questions;
  await pass(1200);
  expect(state.questions - before).toBeLessThan(5);
  state.isDown = false;
  work.mockClear();
  // Questions may lag by a twelfth of the outage, here 400 s of 4800, and the random spread adds
  // up to a quarter: 500 s at most.
  await pass((4800 / 12) * 1.25);
  expect(work).toHaveBeenCalledTimes(1);
});

test.each([1, -1])('the end of an outage is noticed soon, also when the clock was set by %i day', async (days) => {
  const { state, service } = createService();
  const hear = jest.fn();
  // Being restless, it is called on the return although it never reported a failure.
  service.waiter(hear, { isRestless: true });
  service.doubt();
  await pass(20);
  // Moves the date but not the timers. The length of the trouble is summed from the pauses, so a
  // jump of a day can't stretch the next one.
  jest.setSystemTime(Date.now() + days * day);
  await pass(20);
  expect(hear).not.toHaveBeenCalled();
  state.isDown = false;
  await pass(15);
  expect(hear).toHaveBeenCalledTimes(1);
});

test('who begins to wait has a service asked that failed while nobody did', async () => {
  const { state, service } = createService();
  // With no waiter the doubt asks nothing and only marks the service as down, which makes the
  // first waiter raise a new doubt.
  service.doubt();
  await pass(2);
  expect(state.questions).toBe(0);
  const hear = jest.fn();
  service.waiter(hear, { isRestless: true });
  await pass(30);
  expect([state.questions > 1, hear.mock.calls.length]).toEqual([true, 0]);
  state.isDown = false;
  await pass(15);
  expect(hear).toHaveBeenCalledTimes(1);
});

// Work fails after every return and so prompts the next question at once. The trouble therefore
// keeps its length, and an answer too soon after the last return is ignored.
test('a service that answers every other time calls those who wait less and less often', async () => {
  let turn = 0;
  const service = watchService(async () => {
    turn += 1;
    if (turn % 2) throw new Error('Down');
  });
  const work = failing();
  keepTrying(service, work);
  const triesIn = async (minutes: number) => {
    work.mockClear();
    await jest.advanceTimersByTimeAsync(minutes * minute);
    return work.mock.calls.length;
  };
  const first = await triesIn(10);
  await triesIn(60);
  expect(await triesIn(10)).toBeLessThan(first / 3);
});

test('nothing is tried or asked while nobody looks; who comes back looks at once', async () => {
  const { state, service, work } = createService();
  let isSeen = true;
  keepTrying(service, work, () => isSeen);
  await pass(5);
  isSeen = false;
  const before = [work.mock.calls.length, state.questions];
  // The try that falls due is held, not dropped, and the question's timer ends without a new one.
  await pass(3600);
  expect([work.mock.calls.length, state.questions]).toEqual(before);
  isSeen = true;
  // Sets off one question, as no timer runs, and the one held try.
  lookAgain();
  await pass(0);
  expect([work.mock.calls.length, state.questions]).toEqual(before.map((count) => count + 1));

  const other = createService();
  keepTrying(other.service, other.work);
  // Comes before the first question at 0.5 s, so none is asked until the app is active again.
  emitAppState('background');
  await pass(3600);
  expect([other.work.mock.calls.length, other.state.questions]).toEqual([1, 0]);
  other.state.isDown = false;
  emitAppState('active');
  await pass(0);
  expect(other.work).toHaveBeenCalledTimes(2);
});

test('what has gone well for long begins anew with short pauses', async () => {
  const listen = jest.fn();
  const waiter = watchService().waiter(listen);
  // Six failures double the pause from 2 to 64 s, and each wait is just long enough for its call.
  // Without a new beginning the seventh pause would be 128 s.
  for (const _ of [1, 2, 3, 4, 5, 6]) {
    waiter.failed();
    await pass(64);
  }
  await pass(600);
  waiter.failed();
  await pass(2);
  expect(listen).toHaveBeenCalledTimes(7);
});

test('who tries again and again in a short trouble waits no longer than it has lasted', async () => {
  const { state, service } = createService();
  state.isDown = false;
  const again = jest.fn();
  const waiter = service.waiter(again);
  // Doubling alone would make the tenth pause 1024 s. The last failure comes 0.9 s after the
  // first, so the wait is 2 + 0.9 s and its call falls at 3.8 s, within the 4 s that pass.
  for (let press = 0; press < 10; press += 1) {
    waiter.goOn();
    waiter.failed();
    await pass(0.1);
  }
  await pass(3);
  expect(again).toHaveBeenCalledTimes(1);
  waiter.stop();
});
