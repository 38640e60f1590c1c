/*
 * Runs the polling of live results on fake time against a mocked api, with a real query cache and
 * the persisted store. The tests change the shared answer between polls and check the countdown,
 * the cached event and the notifications. Two tables at the end cover the countdown's format and
 * the plain text of a notification.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import { createElement, type PropsWithChildren } from 'react';
import { persistedStore } from '@/core/persisted';
import { minute, second } from '@/core/times';
import { emitAppState } from '@/platform/appState';
import { localNotifications } from '@/platform/localNotifications';
import { shownNotifications } from '@/platform/standIns/localNotifications';
import { api } from '@/services/api';
import { formatLivePollCountdown } from './FollowLiveResults';
import { liveResultsPlainForNotification } from './liveResultsNotification';
import { useLiveResultsPolling } from './useLiveResultsPolling';

/**
 * Where the moment of the next poll is kept; it must be there while someone follows and gone
 * afterwards.
 */
const KEY = 'live_results_next_poll_at_7_p';

/**
 * Read anew by each mocked poll, so a test changes the next answer by assigning it.
 */
let results: string | undefined;
let poll: jest.SpyInstance;
let shown: jest.SpyInstance;
/**
 * Nothing observes the cached event here. With the library's usual limit it would be removed
 * during waits of several minutes.
 */
const client = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } });
const wrapper = ({ children }: PropsWithChildren) => createElement(QueryClientProvider, { client }, children);
const shownEvent = () => client.getQueryData<{ uuid: string; event_results: string }>(['fight', '7']);

beforeEach(() => {
  jest.useFakeTimers();
  // A poll moment left by one test would otherwise shift the countdown of the next.
  persistedStore.clearAll();
  // The cached event knows a uuid that the mocked answers leave empty.
  client.setQueryData(['fight', '7'], { id: 7, uuid: 'seven' });
  results = 'Lee beats Moreno';
  shown = jest.spyOn(localNotifications, 'displayNotification');
  poll = jest
    .spyOn(api, 'eventsId')
    .mockImplementation(async () => ({ id: 7, uuid: '', event_results: results }) as never);
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
/**
 * Polling needs both following and focus, and tests change either through rerender. The known
 * Markdown differs from the first answer only by its line break, which must not count as new.
 */
const open = (following = true) =>
  renderHook(
    ({ isFocused, subscribed }) =>
      useLiveResultsPolling({
        eventId: 7,
        subscribed,
        pollingActive: subscribed && isFocused,
        fightTitle: 'Lee vs. Moreno',
        startAt: 0,
        currentMarkdown: 'Lee beats Moreno\n',
      }),
    { wrapper, initialProps: { isFocused: true, subscribed: following } },
  );

test('polls after three seconds and then every five minutes; only new results are told', async () => {
  const { result } = open();
  expect(result.current.secondsUntilNextPoll).toBe(3);
  await pass(3 * second);
  expect([poll.mock.calls.length, shown.mock.calls.length]).toEqual([1, 0]);
  // 300 seconds are the five minutes to the next poll.
  expect(result.current.secondsUntilNextPoll).toBe(300);

  results = '## Main event\n**Smith** def. Jones - UD ';
  await pass(5 * minute);
  // The cache keeps the Markdown as it came; only the notification gets plain text.
  expect(shownEvent()?.event_results).toBe(results);
  expect(shownNotifications.current()).toMatchObject([
    { id: 'live_results_7', title: 'Lee vs. Moreno Live Update', body: 'Main event Smith def. Jones UD' },
  ]);
  // What an answer lacks is still true: the page's comments and chat go by the uuid.
  const known = results;
  results = undefined;
  // This answer has no results and an empty uuid, so both must come from the event cached before.
  await pass(5 * minute);
  expect(shownEvent()).toMatchObject({ uuid: 'seven', event_results: known });
  // Polls at 3, 303 and 603 seconds; only the second brought something new to tell.
  expect([poll.mock.calls.length, shown.mock.calls.length]).toEqual([3, 1]);
});

test('whoever follows later isn’t told of the time before', () => {
  const { result, rerender } = open(false);
  // Moves the clock without running timers. A countdown that still went by the time of mounting
  // would read 63 instead of 3.
  jest.setSystemTime(Date.now() + minute);
  rerender({ isFocused: true, subscribed: true });
  expect(result.current.secondsUntilNextPoll).toBe(3);
});

test('the moment of the next poll outlives the screen and the foreground, until nobody follows', async () => {
  const first = open();
  await pass(3 * second);
  first.unmount();
  await pass(2 * minute);
  const again = open();
  await pass(0);
  // The first poll at 3 seconds set the next for 303. After two minutes away it is second 123, so
  // 180 remain.
  expect(again.result.current.secondsUntilNextPoll).toBe(180);
  act(() => emitAppState('background'));
  await pass(4 * minute);
  // The next poll fell due in the background, a minute ago by now, and was not made.
  expect(poll).toHaveBeenCalledTimes(1);
  await act(async () => emitAppState('active'));
  // On return the overdue poll is made at once rather than after another full wait.
  expect(poll).toHaveBeenCalledTimes(2);

  again.rerender({ isFocused: false, subscribed: true });
  await pass(10 * minute);
  // Without focus there is neither a poll nor a countdown, but the stored moment stays.
  expect([poll.mock.calls.length, again.result.current.secondsUntilNextPoll]).toEqual([2, null]);
  expect(persistedStore.contains(KEY)).toBe(true);
  again.rerender({ isFocused: true, subscribed: false });
  // Only the end of following removes it.
  expect(persistedStore.contains(KEY)).toBe(false);
});

test.each([
  [300, '5:00'],
  [65, '1:05'],
  [0, '0:00'],
])('%d seconds read %s', (seconds, text) => expect(formatLivePollCountdown(seconds)).toBe(text));

// Images, links with their text, and fenced blocks are left out whole, which may leave nothing.
// Longer text is cut at 320 characters.
test.each([
  ['![poster](https://a.example/b.png) [all results](https://a.example)', ''],
  ['```\ntable\n``` Lee wins', 'Lee wins'],
  ['a'.repeat(400), 'a'.repeat(320)],
])('%j is told as %j', (markdown, text) => expect(liveResultsPlainForNotification(markdown)).toBe(text));
