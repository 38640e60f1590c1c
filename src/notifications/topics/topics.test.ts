/*
 * Tests how switching a push topic, by a press through setTopic or by the upkeep through
 * keepTopic, ends in three places: the stored choice, the value that the app shows and the calls
 * to the push service. The two messaging functions are spies that a test can make slow or failing,
 * so that races and lost answers can be played out. Topic storage is emptied before each test but
 * the shared store is not, so a test needs a topic name of its own.
 */
import { renderHook, waitFor } from '@testing-library/react';
import { store } from '@/core/store';
import { emitAppState } from '@/platform/appState';
import { crashlytics } from '@/platform/crashlytics';
import { setSession, type Session } from '@/platform/localServices/session';
import * as messaging from '@/platform/messaging';
import { setPermission } from '@/platform/standIns/permissionsStandIn';
import { systemUi } from '@/platform/standIns/systemUi';
import { topicSelector } from '../state';
import { keepTopic, useTopicSubscribe } from '../useTopic';
import { getTopic, getTopicKey, getWantedTopics, topicsStorage } from '../topicsStorage';

const { setTopic } = renderHook(useTopicSubscribe).result.current;

/**
 * The text decides the path: messaging/unknown is among the marks of a missing token and leads to
 * a second attempt, while messaging/quota matches none of them and fails at once.
 */
const NOT_READY = new Error('messaging/unknown: no token');
const REFUSED = new Error('messaging/quota');

let subscribe: jest.SpyInstance;
let unsubscribe: jest.SpyInstance;
let lines: string[];

beforeEach(() => {
  topicsStorage.clearAll();
  lines = [];
  subscribe = jest.spyOn(messaging, 'subscribeToTopic').mockResolvedValue();
  unsubscribe = jest.spyOn(messaging, 'unsubscribeFromTopic').mockResolvedValue();
  jest.spyOn(messaging, 'getToken').mockResolvedValue('token');
  jest.spyOn(crashlytics, 'log').mockImplementation((line) => void lines.push(line));
  setPermission('notifications', 'granted');
});
afterEach(() => jest.restoreAllMocks());

const shown = (topic: string) => store.get(topicSelector(topic));

it('keeps the choice and tells the push service of changes only', async () => {
  expect(await setTopic('a', false)).toBe(false);
  expect(unsubscribe).not.toHaveBeenCalled();
  // With no earlier choice there is nothing to take the device off, so false is only stored. The
  // key list also shows that a settled press leaves no other mark behind.
  expect(topicsStorage.getAllKeys()).toEqual([getTopicKey('a')]);
  expect(await setTopic('a', (stored) => !stored)).toBe(true);
  expect(await setTopic('a', true)).toBe(true);
  expect(shown('a')).toBe(true);
  expect(topicsStorage.getBoolean(getTopicKey('a'))).toBe(true);
  expect(await setTopic('a', (stored) => !stored)).toBe(false);
  expect(shown('a')).toBe(false);
  // Four presses reach the service twice: the first had nothing to undo, and the third asked for
  // what was already settled.
  expect([subscribe.mock.calls.length, unsubscribe.mock.calls.length]).toEqual([1, 1]);
});

it('ends as the last press wanted, however long the first one takes', async () => {
  let answer = () => {};
  subscribe.mockReturnValueOnce(new Promise<void>((resolve) => (answer = resolve)));
  const flip = () => setTopic('flipped', (stored) => !stored);
  const seen: boolean[] = [];
  const stop = store.sub(topicSelector('flipped'), () => void seen.push(shown('flipped')));
  const presses = [flip(), flip(), flip()];
  expect(unsubscribe).not.toHaveBeenCalled();
  answer();
  expect(await Promise.all(presses)).toEqual([true, false, true]);
  // Each press shows at once, and nothing changes by itself.
  expect(seen).toEqual([true, false, true]);
  stop();
  // The presses go out one after the other, on, off, on, and none is merged with another: two
  // subscriptions and one unsubscription.
  expect([getTopic('flipped'), subscribe.mock.calls.length, unsubscribe.mock.calls.length]).toEqual([true, 2, 1]);
});

it.each([
  ['gets a token and tries again', [NOT_READY], { value: true, attempts: 2, tokens: 1, lines: 1 }],
  ['gives up after the second attempt', [NOT_READY, REFUSED], { value: false, attempts: 2, tokens: 1, lines: 2 }],
  ['gives up at once when a token would not help', [REFUSED], { value: false, attempts: 1, tokens: 0, lines: 1 }],
])('%s', async (name, failures, expected) => {
  // Queued failures are used up in order, after which the spy succeeds again. With NOT_READY alone
  // the first attempt logs one line and asks for a token, and the second succeeds; with REFUSED
  // behind it the second failure logs another line and the stored choice goes back to false.
  for (const failure of failures) subscribe.mockRejectedValueOnce(failure);
  const value = await setTopic(name, true);
  expect({
    value,
    attempts: subscribe.mock.calls.length,
    tokens: jest.mocked(messaging.getToken).mock.calls.length,
    lines: lines.length,
  }).toEqual(expected);
  expect([getTopic(name), shown(name)]).toEqual([value, value]);
});

it('asks before it switches on; who refuses is told of the silence once, and gets messages when they are allowed', async () => {
  setPermission('notifications', 'denied');
  subscribe.mockRejectedValue(NOT_READY);
  // A timer lets the promise callbacks that are already due run first, so the dialogs are up
  // before they are looked at.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  const changes = [setTopic('refused', true), setTopic('refused, too', true), setTopic('off', false)];
  await settled();
  expect(subscribe).not.toHaveBeenCalled();
  systemUi.press("Don't allow");
  await settled();
  expect(systemUi.dialogs().map(({ title }) => title)).toEqual(['This device will stay silent']);
  systemUi.press('Next time');
  expect(await Promise.all(changes)).toEqual([true, true, false]);
  expect([shown('refused'), getWantedTopics(true), systemUi.dialogs()]).toEqual([
    true,
    ['refused', 'refused, too'],
    [],
  ]);

  // The upkeep does this as soon as the permission is there.
  setPermission('notifications', 'granted');
  subscribe.mockResolvedValue(undefined);
  expect(await keepTopic('refused', true)).toBe(true);
  expect([subscribe.mock.lastCall?.[1], getWantedTopics(true)]).toEqual(['refused', ['refused, too']]);
});

it('stays on when the push service refuses to take the device off', async () => {
  await setTopic('stays', true);
  unsubscribe.mockRejectedValueOnce(REFUSED);
  // A confirmed topic stays stored as on when the service refuses, because the error leaves
  // switchOff before false is written.
  expect(await setTopic('stays', false)).toBe(true);
  expect([getTopic('stays'), shown('stays')]).toEqual([true, true]);
});

it.each([
  ['switched on', false],
  ['switched off', true],
])('a topic whose %s the push service took, but never confirmed, becomes what the app shows', async (name, wasOn) => {
  const subscribed = new Set<string>();
  let connection: 'good' | 'lost after the next' | 'lost' = 'good';
  // In the middle state the service does its work and the answer is lost; after that neither
  // happens. This error is not a token failure, so no second attempt hides the difference.
  const change = (work: (topic: string) => unknown) => async (_messaging: unknown, topic: string) => {
    if (connection !== 'lost') work(topic);
    if (connection === 'good') return;
    connection = 'lost';
    throw new Error('messaging/unavailable');
  };
  subscribe.mockImplementation(change((topic) => subscribed.add(topic)));
  unsubscribe.mockImplementation(change((topic) => subscribed.delete(topic)));
  if (wasOn) await setTopic(name, true);

  connection = 'lost after the next';
  expect(await setTopic(name, !wasOn)).toBe(wasOn);
  expect([subscribed.has(name), shown(name)]).toEqual([!wasOn, wasOn]);
  connection = 'good';
  // Coming back to the foreground sets off the repair, which moves the service to the shown value.
  // After a lost switching on, the set goes from holding the topic to not holding it.
  emitAppState('background');
  emitAppState('active');
  await waitFor(() => expect([subscribed.has(name), shown(name)]).toEqual([wasOn, wasOn]));
});

/** What the app finds on the device when it is opened again now. */
function reopen(): typeof import('../topicsStorage') {
  const kept = new Map(topicsStorage.getAllKeys().map((key) => [key, topicsStorage.getBoolean(key) === true]));
  let reopened: typeof import('../topicsStorage') | undefined;
  // Isolation gives the module fresh state in memory, with only the copied keys carried over.
  // doMock isn't hoisted, so its factory can use kept.
  jest.isolateModules(() => {
    const { createMemoryStore } = jest.requireActual('@/platform/inner/memoryStore');
    jest.doMock('@/platform/keyValue', () => ({ createKeyValueStore: () => createMemoryStore(kept) }));
    reopened = require('../topicsStorage');
  });
  return reopened!;
}

it('a press wins over the upkeep, and holds when the app is closed before it was told', async () => {
  await setTopic('weekly', true);
  let answer = () => {};
  unsubscribe.mockReturnValueOnce(new Promise<void>((resolve) => (answer = resolve)));
  const press = setTopic('weekly', false);
  const upkeep = keepTopic('weekly', true);

  // The service hasn't answered yet, but the press is already on the device: off, still to be
  // confirmed, and marked as the person's.
  const { getTopic: getLater, getWantedTopics, isTopicChosen } = reopen();
  expect([getLater('weekly'), getWantedTopics(false), isTopicChosen('weekly')]).toEqual([false, ['weekly'], true]);

  answer();
  await Promise.all([press, upkeep]);
  expect([getTopic('weekly'), shown('weekly')]).toEqual([false, false]);
  expect(topicsStorage.getAllKeys()).toEqual([getTopicKey('weekly')]);
});

it('changes nothing for the next person when the push service is slow', async () => {
  const signIn = (uid: string) => setSession({ account: { uid, isAnonymous: false } } as Session);
  signIn('mia');
  let answer = () => {};
  unsubscribe.mockReturnValueOnce(new Promise<void>((resolve) => (answer = resolve)));
  await keepTopic('comment_likes', true);
  // The first change waits for the service and the second waits behind it. When the account
  // changes in between, the second is dropped, so the one subscription counted is the one made
  // before.
  const changes = [keepTopic('comment_likes', false), keepTopic('comment_likes', true)];
  signIn('june');
  answer();
  await Promise.all(changes);
  expect([subscribe.mock.calls.length, unsubscribe.mock.calls.length]).toEqual([1, 1]);
});
