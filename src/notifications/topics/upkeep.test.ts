/*
 * Runs the upkeep and the syncs with the account against a small push service held in memory, and
 * checks which topics end up stored and subscribed. The mocked messaging functions add to or
 * remove from the set subscribed, and refuses decides which topics they turn down. A test prepares
 * choices and marks, calls keepTopics for a start of the app, and compares the result. The
 * account's service is replaced too, by mockAnswer, which the sign-in tests set.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { subscribeTokensState } from '@/core/shared/appAtoms';
import { store } from '@/core/store';
import * as messaging from '@/platform/messaging';
import { os } from '@/platform/os';
import { deviceControls } from '@/platform/standIns/deviceControls';
import { getPermission, setPermission } from '@/platform/standIns/permissionsStandIn';
import { systemUi } from '@/platform/standIns/systemUi';
import { standInContentService } from '@/testing/contentService';
import { enableAllFreeNotificationTopics } from '../enableAllFreeNotificationTopics';
import { hydrateDeviceFollows } from '../hydrateDeviceFollows';
import { hydrateDevicePreferences } from '../hydrateDevicePreferences';
import {
  getTopic,
  getTopicKey,
  getWantedTopics,
  takeLeftPresses,
  topicsStorage,
  topicSubscribeStorage,
} from '../topicsStorage';
import { keepTopic, keepUnchosenTopic, useTopicSubscribe } from '../useTopic';
import { setScopedTopic } from './scopedTopic';
import { getNotificationScope, setNotificationScope } from './scopes';
import { keepTopics } from './upkeep';

const { setTopic } = renderHook(useTopicSubscribe).result.current;

// Jest hoists this call above the imports, and its factory may refer to outside variables only
// when their names begin with mock. mockAnswer is read when a request is made, so it can be
// assigned later.
jest.mock('@/services/userData/client', () => {
  const client = jest.requireActual('@/services/userData/client');
  return {
    ...client,
    getIdentifiedUser: () => ({ uid: 'mia' }),
    askService: async (path: string) => ({ data: await mockAnswer(path) }),
    userApiSend: (path: string, options?: object) => mockAnswer(path, options),
  };
});
let mockAnswer: (path: string, options?: { method?: string }) => Promise<unknown>;

const FREE = [
  'boxing_tv',
  'breaking_news',
  'comment_likes',
  'comment_replies',
  'event_started',
  'new_fights',
  'schedule_changes',
  'tickets_available',
  'weekly_upcoming',
];
/**
 * These are on in addition to the free ones: the fighter topics come from a migration, the
 * platform's own name from the switching on at every start.
 */
const ALWAYS = ['fighter_new_fights', 'fighter_news', os];

/** The topics that the push service has this device on. */
let subscribed: Set<string>;
let refuses: (topic: string) => boolean;

const subscribedTopics = () => [...subscribed].sort();
const sorted = (topics: string[]) => [...topics].sort();
/**
 * Writes the choice directly, without going through the messaging functions, and puts the device
 * on the same topics at the service. The starting state is thus confirmed: nothing is waiting to
 * be tried again.
 */
const choose = (choices: Record<string, boolean>) => {
  for (const [topic, isOn] of Object.entries(choices)) {
    topicSubscribeStorage(topic, isOn);
    if (isOn) subscribed.add(topic);
  }
};
/** An installation that went through its first start long ago. */
const beUsed = (flags: string[] = ['notification_free_defaults_on_v1']) => {
  // Skips the branch for a first start. With the default flag the free defaults count as given and
  // the migrations are all still to run; an empty list makes the upkeep give the defaults once
  // more.
  store.set(subscribeTokensState, true);
  for (const flag of flags) topicsStorage.set(flag, true);
};

beforeEach(() => {
  standInContentService();
  setPermission('notifications', 'granted');
  topicsStorage.clearAll();
  store.set(subscribeTokensState, false);
  subscribed = new Set();
  refuses = () => false;
  const change =
    (isOn: boolean) =>
    async (_messaging: object, topic: string): Promise<void> => {
      if (refuses(topic)) throw new Error('messaging/unknown: The FCM Token is not ready.');
      if (isOn) subscribed.add(topic);
      else subscribed.delete(topic);
      // What a service answers beside its yes doesn't matter.
      return {} as never;
    };
  jest.spyOn(messaging, 'subscribeToTopic').mockImplementation(change(true));
  jest.spyOn(messaging, 'unsubscribeFromTopic').mockImplementation(change(false));
  jest.spyOn(messaging, 'getToken').mockResolvedValue('token');
});
afterEach(() => jest.restoreAllMocks());

test('a new installation starts with everything that is free, asked for nothing', async () => {
  await keepTopics();
  expect(subscribedTopics()).toEqual(sorted([...FREE, ...ALWAYS]));
  expect([getNotificationScope('new_fights'), getNotificationScope('breaking_news')]).toEqual(['all', 'all']);
  expect(topicsStorage.contains(getTopicKey('new_fights_following'))).toBe(false);

  const calls = jest.mocked(messaging.subscribeToTopic).mock.calls.length;
  await keepTopics();
  expect(jest.mocked(messaging.subscribeToTopic).mock.calls).toHaveLength(calls);
});

test('what the push service refuses is tried again at every start, unless the person chooses; nobody is asked', async () => {
  setPermission('notifications', 'denied');
  refuses = () => true;
  await keepTopics();
  await keepTopics();
  expect([subscribedTopics(), systemUi.dialogs().length, getPermission('notifications')]).toEqual([[], 0, 'denied']);
  // The fallback tells a missing choice from a stored false: a refused default must not turn into
  // a no, or later starts would pass it by.
  expect(getTopic('boxing_tv', true)).toBe(true);

  // The service refuses this as well, but a topic it has never confirmed can be switched off
  // without its yes.
  expect(await setTopic('boxing_tv', false)).toBe(false);
  refuses = (topic) => topic === 'new_fights';
  await keepTopics();
  const without = (...topics: string[]) => sorted([...FREE, ...ALWAYS].filter((topic) => !topics.includes(topic)));
  expect(subscribedTopics()).toEqual(without('boxing_tv', 'new_fights'));
  refuses = () => false;
  await keepTopics();
  expect([subscribedTopics(), getWantedTopics(true)]).toEqual([without('boxing_tv'), []]);
});

test('a phone that is set up from a backup subscribes to all that was on, at a later start if need be', async () => {
  await keepTopics();
  await setTopic('subscribe_17', true);
  await setTopic('boxing_tv', false);
  const before = subscribedTopics();
  subscribed.clear();
  deviceControls.restoreBackup();
  refuses = () => true;
  await keepTopics();
  expect([subscribedTopics(), getTopic('subscribe_17')]).toEqual([[], true]);
  refuses = () => false;
  await keepTopics();
  expect(subscribedTopics()).toEqual(before);
});

test('who allows notifications later finds the choices made before', async () => {
  await keepTopics();
  await setTopic('boxing_tv', false);
  await setScopedTopic(setTopic, 'new_fights', true, 'following');
  // Removed on both sides, event_started is as if it had never been set, while boxing_tv and
  // new_fights carry a person's choice.
  subscribed.delete('event_started');
  topicsStorage.delete(getTopicKey('event_started'));
  await enableAllFreeNotificationTopics(keepUnchosenTopic);
  const topics = ['boxing_tv', 'event_started', 'new_fights', 'new_fights_following'];
  expect(topics.filter((topic) => subscribed.has(topic))).toEqual(['event_started', 'new_fights_following']);
  expect([getNotificationScope('new_fights'), getNotificationScope('breaking_news')]).toEqual(['following', 'all']);
});

test('a topic that was being switched on when the app ended is switched on at the next start', async () => {
  jest.mocked(messaging.subscribeToTopic).mockReturnValueOnce(new Promise(() => {}));
  void setTopic('subscribe_1', true);
  // Taken before anything is awaited: the press must already be stored if the app ends before the
  // permission has been looked at.
  const left = topicsStorage.getAllKeys();
  // The permission is looked at first.
  await waitFor(() => expect(messaging.subscribeToTopic).toHaveBeenCalled());
  topicsStorage.clearAll();
  // The press on subscribe_1 never finishes in this process. Its keys are moved to another topic,
  // which nothing is holding up, to play the next start.
  for (const key of left) topicsStorage.set(key.replace('subscribe_1', 'subscribe_2'), true);
  takeLeftPresses();
  await keepTopics();
  expect(subscribed.has('subscribe_2')).toBe(true);
});

// Each row gives the stored choices, the preparation and what must hold after one start. In the
// row on replies and likes, true and false differ, so both end on, while two times false stays.
// Where live alerts are spread, live_results keeps its stored false and the topics without a
// choice go on. In the last row the mark says that this spreading has run, and with none of its
// topics on, veltrace_plus goes off.
test.each<[string, Record<string, boolean>, () => void, Record<string, boolean>]>([
  [
    'an installation from before the defaults gets them all once',
    { boxing_tv: false, new_fights_following: true },
    () => beUsed([]),
    { boxing_tv: true, new_fights: true, new_fights_following: false },
  ],
  [
    'the weekly topic loses its narrower variant',
    { weekly_upcoming: false, weekly_upcoming_following: true },
    beUsed,
    { weekly_upcoming: true, weekly_upcoming_following: false },
  ],
  [
    'a chosen scope stays',
    { new_fights: true },
    () => {
      // The scope is there before the upkeep runs, so the migration keeps it, takes the main topic
      // off and switches the narrower one on; breaking_news has no scope yet and gets all.
      beUsed();
      setNotificationScope('new_fights', 'following');
    },
    { new_fights: false, new_fights_following: true, breaking_news: true },
  ],
  [
    'the older news topic goes, a choice of the new one stays',
    { boxing_news: true, breaking_news: false },
    beUsed,
    { boxing_news: false, breaking_news: false },
  ],
  [
    'replies and likes become one choice',
    { comment_replies: true, comment_likes: false },
    beUsed,
    { comment_likes: true },
  ],
  [
    'both stay off',
    { comment_replies: false, comment_likes: false },
    beUsed,
    { comment_replies: false, comment_likes: false },
  ],
  [
    'live alerts are spread to their topics',
    { veltrace_plus: true, live_results: false },
    beUsed,
    { veltrace_plus: true, live_results: false, main_event_ringwalk: true, full_fight_available: true },
  ],
  [
    'live alerts end with the last of them',
    { veltrace_plus: true },
    () => beUsed(['notification_free_defaults_on_v1', 'notification_veltrace_per_topic_v1']),
    { veltrace_plus: false },
  ],
])('%s', async (_name, choices, prepare, expected) => {
  choose(choices);
  prepare();
  await keepTopics();
  for (const [topic, isOn] of Object.entries(expected)) {
    expect([topic, getTopic(topic), subscribed.has(topic)]).toEqual([topic, isOn, isOn]);
  }
});

describe('after signing in', () => {
  const requests: string[] = [];
  let preferences: Array<{ type: string; enabled: boolean }>;
  beforeEach(() => {
    requests.length = 0;
    preferences = [];
    mockAnswer = async (path, { method = 'GET' } = {}) => {
      requests.push(`${method} ${path.replace(/^.*devices\/[^/]+/, '')}`);
      // One answer serves both kinds of sync. Event 8 comes as text and as a number, and must
      // still count as one follow.
      return { preferences, event_ids: [7, '8', 8], boxer_ids: [] };
    };
  });

  test('a narrower scope comes without its main topic; what was chosen here stays', async () => {
    await keepTopics();
    // breaking_news is on by default already; pressing it makes it the person's choice, which the
    // account's false can't replace.
    await setTopic('breaking_news', true);
    await setTopic('breaking_news_following', false);
    preferences = ['new_fights', 'breaking_news'].flatMap((type) => [
      { type, enabled: false },
      { type: `${type}_following`, enabled: true },
    ]);
    preferences.push({ type: 'live_results', enabled: true }, { type: 'dev', enabled: true });
    await hydrateDevicePreferences(keepTopic);
    await keepTopics();
    const scoped = ['breaking_news', 'breaking_news_following', 'new_fights', 'new_fights_following'];
    expect(scoped.filter((topic) => subscribed.has(topic))).toEqual(['breaking_news', 'new_fights_following']);
    expect(getNotificationScope('new_fights')).toBe('following');
    expect([subscribed.has('live_results'), subscribed.has('dev')]).toEqual([true, false]);
    expect(requests).toEqual(['GET /preferences']);
  });

  test('the account’s choices take the place of defaults, and stay; those of this device win', async () => {
    await keepTopics();
    await setTopic('event_started', false);
    // Off and on again ends at the default value, but now as a choice of this device.
    await setTopic('event_started', true);
    const off = ['boxing_tv', 'event_started', 'weekly_upcoming', 'breaking_news', 'breaking_news_following'];
    preferences = off.map((type) => ({ type, enabled: false }));
    refuses = (topic) => topic === 'weekly_upcoming';
    await hydrateDevicePreferences(keepTopic);
    const left = () => off.filter((topic) => subscribed.has(topic));
    // boxing_tv went off with the account. weekly_upcoming is still on only because the service
    // refused, and the next start tries that again.
    expect(left()).toEqual(['event_started', 'weekly_upcoming']);

    // The next start.
    refuses = () => false;
    await keepTopics();
    await hydrateDevicePreferences(keepTopic);
    expect(left()).toEqual(['event_started']);
    await setTopic('boxing_tv', true);
    await hydrateDevicePreferences(keepTopic);
    expect(left()).toEqual(['boxing_tv', 'event_started']);
  });

  test('a service that knows nothing is told at once', async () => {
    await hydrateDevicePreferences(keepTopic);
    expect(requests).toEqual(['GET /preferences', 'PUT /preferences']);
  });

  test('follows are joined, but one switched off here stays off', async () => {
    choose({ subscribe_8: false, subscribe_9: true, boxer_subscribe_3: true });
    await act(() => hydrateDeviceFollows(keepTopic));
    expect(subscribedTopics()).toEqual(['boxer_subscribe_3', 'subscribe_7', 'subscribe_9']);
    // The first two requests are left out, and the rest are sorted so that their order doesn't
    // matter. Event 8 is off here, so the account loses it; event 9 and boxer 3 are on only here,
    // so it gains them.
    expect(requests.slice(2).sort()).toEqual([
      'DELETE /follows/events/8',
      'PUT /follows/boxers/3',
      'PUT /follows/events/9',
    ]);
  });
});
