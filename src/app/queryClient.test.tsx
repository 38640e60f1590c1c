/*
 * Drives the app's own query client with fake timers and checks when a failed query is asked
 * again. show() mounts one query through useQueryItem and keeps the succession of views, while
 * getFetch counts the asks. A test steers both through failure, isCovered and service, then lets
 * time go by with pass(). Each test uses a key of its own and unmounts what it has shown, since
 * the client and its waiters are shared by them all.
 */
import { NavigationContext } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { useQueryItem } from '@/core/hooks';
import { second } from '@/core/times';
import { lookAgain } from '@/core/waiting';
import { NotFoundError } from '@/core/NotFoundError';
import { contentService, serviceFetch, userDataService } from '@/services/serviceFetch';
import { standInContentService } from '@/testing/contentService';
import { queryClient } from './queryClient';

/**
 * beforeEach leaves this alone, so a test that covers the screen has to uncover it again.
 */
let isCovered = false;
/**
 * addListener never reports a change of focus. That is why the tests call lookAgain() themselves
 * after they uncover the screen.
 */
const screen = { isFocused: () => !isCovered, addListener: () => () => {} };
const wrapper = ({ children }: { children: ReactNode }) => (
  <NavigationContext.Provider value={screen as never}>
    <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
  </NavigationContext.Provider>
);
/**
 * The async variant lets promise callbacks run between the timers, and act lets React render what
 * came of them. Even pass(0) is of use for that.
 */
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * second));

/** A service that is well, and one question that it fails on. */
const service = standInContentService();
/**
 * Read at the moment of each ask, so setting it to undefined heals the next ask and not the ones
 * before.
 */
let failure: Error | undefined;
const getFetch = jest.fn(async () => (failure ? Promise.reject(failure) : 'here'));

function show(key: string) {
  const views: string[] = [];
  const hook = renderHook(
    () => {
      const { data, isLoading, isError } = useQueryItem([key], { getFetch });
      // Data outranks an error, and an error outranks loading.
      const view = data ?? (isError ? 'error' : isLoading ? 'loading' : 'nothing');
      // Only changes are kept, so a spinner that came back between two failures would show up as a
      // further entry.
      if (view !== views.at(-1)) views.push(view);
    },
    { wrapper },
  );
  return { ...hook, views };
}

beforeEach(() => {
  jest.useFakeTimers();
  // Drops the counted calls but keeps the implementation, so each test counts from zero.
  getFetch.mockClear();
  service.answer = () => ({ body: { data: [] } });
  service.isOffline = false;
  failure = new Error('Failed');
});
afterEach(() => {
  // The cache outlives a test, and so would its failed queries.
  queryClient.clear();
  jest.useRealTimers();
});

test('what failed alone comes by itself, with growing pauses and no spinner in the place of the error', async () => {
  const { views, unmount } = show('alone');
  await pass(49);
  // The first ask at 0 s and four retries 10 s apart, at 10, 20, 30 and 40 s, make five.
  expect(getFetch).toHaveBeenCalledTimes(5);
  await pass(3600);
  // A steady pause of 10 s would make about 360 asks in this hour. Fewer than 20 in all means that
  // the pauses grow.
  expect(getFetch.mock.calls.length).toBeLessThan(20);
  expect(views).toEqual(['loading', 'error']);
  failure = undefined;
  await pass(3600);
  expect(views).toEqual(['loading', 'error', 'here']);

  failure = new Error('Failed');
  const left = show('left');
  await pass(100);
  // The first query has its data by now, so further asks could only come from the one that is
  // about to leave.
  const { length } = getFetch.mock.calls;
  left.unmount();
  await pass(7200);
  expect(getFetch).toHaveBeenCalledTimes(length);
  unmount();
});

test('what a covered screen lacks isn’t asked for until somebody can see it again', async () => {
  const { views, unmount } = show('covered');
  await pass(100);
  isCovered = true;
  const { length } = getFetch.mock.calls;
  await pass(3600);
  expect(getFetch).toHaveBeenCalledTimes(length);
  isCovered = false;
  // Healed before the look, so that the very next ask brings the data.
  failure = undefined;
  lookAgain();
  await pass(0.1);
  expect(views.at(-1)).toBe('here');
  unmount();
});

test('what fails for the last time while its screen is covered comes once somebody can see it again', async () => {
  const { views, unmount } = show('left soon');
  // Asks have gone out at 0 and 10 s. The remaining retries run out while the screen is covered.
  await pass(15);
  isCovered = true;
  await pass(3600);
  const { length } = getFetch.mock.calls;
  failure = undefined;
  isCovered = false;
  lookAgain();
  await pass(0.1);
  // Exactly one more ask: the look causes a single one, not one for each pause that went by.
  expect([getFetch.mock.calls.length, views.at(-1)]).toEqual([length + 1, 'here']);
  unmount();
});

test('who begins to look on a covered screen at what has failed waits for it like those who have left', async () => {
  const before = show('left behind');
  await pass(100);
  isCovered = true;
  // With the last observer gone the query's waiter is stopped and dropped, so the next view can't
  // rely on it.
  before.unmount();
  const { views, unmount } = show('left behind');
  await pass(100);
  failure = undefined;
  isCovered = false;
  lookAgain();
  await pass(0.1);
  expect(views.at(-1)).toBe('here');
  unmount();
});

test('what isn’t there is asked for once', async () => {
  // The client's retry rule refuses this error at the first failure, and the hour shows that no
  // later ask follows either.
  failure = new NotFoundError();
  const { views, unmount } = show('gone');
  await pass(3600);
  expect([getFetch.mock.calls.length, views]).toEqual([1, ['loading', 'error']]);
  unmount();
});

test('after an outage it comes at once, and only with its own service', async () => {
  const { views, unmount } = show('outage');
  // Rejections are swallowed because the outage makes these requests fail on purpose.
  const ask = (of = contentService) => serviceFetch(of, 'https://local.example/events', {}).catch(() => {});
  service.isOffline = true;
  await ask();
  await pass(300);
  const { length } = getFetch.mock.calls;
  failure = undefined;
  // The other service fails and recovers too. Its recovery must not wake a query that waits for
  // the content service.
  await ask(userDataService);
  service.isOffline = false;
  await ask(userDataService);
  // No time goes by here, so an ask that was merely due by its pause can't be mistaken for a
  // wake-up.
  await pass(0);
  expect(getFetch).toHaveBeenCalledTimes(length);
  await ask();
  await pass(0.1);
  expect(views).toEqual(['loading', 'error', 'here']);
  unmount();
});
