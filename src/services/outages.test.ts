/*
 * Plays outages of two services on fake time and checks who is told of their end. A request that
 * fails makes the app ask the service again by itself, as long as somebody waits for it and the
 * app is in front. The tests set what the service answers, let time pass, and then read two
 * records: heard, the services whose end of trouble was told, and asked, the number of questions
 * that were answered through the handler. The watched state outlives a test, so each one has to
 * leave healthy services behind.
 */
import { hour, minute, second } from '@/core/times';
import type { WatchedService } from '@/core/waiting';
import { emitAppState } from '@/platform/appState';
import { type Session, setSession } from '@/platform/localServices/session';
import { standInContentService } from '@/testing/contentService';
import { contentService, serviceFetch, userDataService } from './serviceFetch';
import { userApiFetch } from './userData/client';

const OK = () => ({ body: { data: [] } });
const BUSY = () => ({ status: 503, body: {} });

const service = standInContentService();
let asked: number;
let answer: typeof service.answer;
// Stays in place for all tests, which change only the inner answer. It counts the app's own checks
// as well as the requests of the tests.
service.answer = (path) => {
  asked += 1;
  return answer(path);
};
const heard: WatchedService[] = [];
const waitFor = (service: WatchedService) => {
  let isNeeded = true;
  const hear = (again: () => void) => service.waiter(again, { isNeeded: () => isNeeded, isRestless: true });
  // This listener is told first and throws. The one after it must hear the news all the same, or
  // heard would stay empty.
  hear(() => {
    throw new Error('A fault of its own');
  });
  hear(() => heard.push(service));
  // Lets a test say whether this waiter still needs its service, as it is asked anew each time.
  return (needed: boolean) => void (isNeeded = needed);
};
const needContent = waitFor(contentService);
waitFor(userDataService);

/**
 * Gives back a failure as a value, so a test can await a request that is meant to fail.
 */
const request = (service = contentService) =>
  serviceFetch(service, 'https://local.example/events', {}).catch((error: unknown) => error);
const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);
/**
 * Tells the tests' own request from the app's checks, which ask for another path.
 */
const isAlone = (path: string) => path === '/events';

/** No test begins in the trouble of the one before. */
let now = Date.now();

beforeEach(() => {
  now += hour;
  jest.useFakeTimers({ now });
  jest.spyOn(Math, 'random').mockReturnValue(0.5);
  asked = 0;
  heard.length = 0;
});

// Ends whatever trouble the test left: the app is in front again, both services answer, and a
// minute lets pending timers run out while time is still fake.
afterEach(async () => {
  answer = OK;
  emitAppState('active');
  await request();
  await request(userDataService);
  await wait(minute);
  jest.useRealTimers();
});

test.each([
  ['an error', BUSY],
  ['a refusal of so many', () => ({ status: 429, body: {} })],
  ['a login page', () => ({ text: '<!doctype html><p>Log in' })],
  ['half an answer', () => ({ text: '{"data":[{"id":' })],
])('a service that gives %s is asked until it answers, and then those who wait are told', async (_, fail) => {
  answer = fail;
  await request();
  await wait(45 * second);
  // The six are the request and five checks. The seventh question is the first to get a proper
  // answer; it ends the outage, and nothing is asked in the minute after.
  expect([heard, asked]).toEqual([[], 6]);
  answer = OK;
  await wait(10 * second);
  expect(heard).toEqual([contentService]);
  await wait(minute);
  expect([heard.length, asked]).toEqual([1, 7]);
});

test('what fails alone at a healthy service is no outage, nor is what the app gives up or what is refused', async () => {
  answer = (path) => (isAlone(path) ? BUSY() : OK());
  await request();
  await wait(minute);
  // The request failed, but the one check that followed it was answered, so there was no outage
  // whose end could be told.
  expect([heard.length, asked]).toEqual([0, 2]);

  answer = () => ({ status: 404, body: {} });
  await request();
  const abort = new AbortController();
  answer = () => {
    throw new Error('Aborted');
  };
  abort.abort();
  await expect(serviceFetch(contentService, 'https://local.example/events', abort)).rejects.toThrow('Aborted');
  await wait(minute);
  // The refusal and the aborted request add one question each. Neither is followed by a check.
  expect([heard.length, asked]).toEqual([0, 4]);
});

test('an answer to anybody ends an outage, but one of a struggling service not again and again', async () => {
  answer = BUSY;
  await request();
  await wait(3 * second);
  answer = OK;
  // An answer from one service says nothing about the other: those who wait for the content must
  // not be told yet.
  await request(userDataService);
  expect(heard).toEqual([]);
  await request();
  expect(heard).toEqual([contentService]);

  answer = BUSY;
  await request();
  await wait(second);
  // The service now answers the request but fails the checks. This success comes only a second
  // after the last news and isn't told; the one ten seconds later is.
  answer = (path) => (isAlone(path) ? OK() : BUSY());
  await request();
  expect(heard).toHaveLength(1);
  await wait(10 * second);
  await request();
  expect(heard).toHaveLength(2);
});

test('a service that is silent is asked, too, while somebody waits for it', async () => {
  service.isSilent = true;
  // Not awaited, since a silent service lets the request hang and the test would never get to move
  // the time.
  void request();
  await wait(30 * second);
  service.isSilent = false;
  answer = OK;
  await wait(10 * second);
  expect(heard).toEqual([contentService]);
});

test('a slow service isn’t down', async () => {
  answer = OK;
  // Each answer takes 15 seconds and arrives before the next request at 20. Had this counted as an
  // outage, the answer would have been told as its end.
  service.delay = 15 * second;
  for (const _ of [1, 2, 3]) {
    void request();
    await wait(20 * second);
  }
  service.delay = 0;
  expect(heard).toEqual([]);
});

test('an account whose proof has ended learns of the end of an outage, too', async () => {
  // An expiry of 0 is long past, so the session can't be used as it stands.
  setSession({ account: { uid: 'mia' }, idToken: '', refreshToken: '', expiresAt: 0 } as Session);
  service.isOffline = true;
  await expect(userApiFetch('/v2/me')).rejects.toThrow();
  await wait(3 * second);
  service.isOffline = false;
  answer = OK;
  await wait(10 * second);
  // The failure counts for the service that the call was meant for, so only its waiters are told.
  expect(heard).toEqual([userDataService]);
});

test('a service that wants to be left alone is', async () => {
  // Retry-After is given in seconds. Other failures bring five checks within 45 seconds, but here
  // two minutes see just one.
  answer = () => ({ status: 503, headers: { 'retry-after': '120' } });
  await request();
  await wait(2 * minute);
  expect(asked).toBe(2);
  answer = OK;
  await wait(30 * second);
  expect(heard).toEqual([contentService]);
});

test('nothing is asked while nobody waits', async () => {
  answer = BUSY;
  needContent(false);
  await request();
  await wait(hour);
  expect(asked).toBe(1);
  answer = OK;
  await request();
  // The waiters are registered once for all tests, so the need has to be restored for the next
  // ones.
  needContent(true);
});

test('nothing is asked in the background, and who returns asks at once', async () => {
  answer = BUSY;
  emitAppState('background');
  await request();
  await wait(minute);
  expect(asked).toBe(1);
  answer = OK;
  emitAppState('active');
  // No time passes: the return itself sends the check, and this only lets its answer arrive.
  await wait(0);
  expect(heard).toEqual([contentService]);
});
