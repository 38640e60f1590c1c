/*
 * Brings the push topics of this device in line with the stored choices, the defaults and the
 * moves from older topics. A run finishes what was left unconfirmed, gives the free topics, runs
 * the migrations not yet marked in topicsStorage, and then settles the scoped pairs and the
 * combined topic from what is on. Later steps read what earlier ones stored, so their order
 * matters. Runs go through one queue, shared with other work passed to inTopicOrder, because they
 * read and write the same storage.
 */
import { subscribeTokensState } from '@/core/shared/appAtoms';
import { store } from '@/core/store';
import { inOrder } from '@/core/utils';
import { os } from '@/platform/os';
import { getInstallationId } from '@/services/api/apiMode';
import {
  enableAllFreeNotificationTopics,
  FREE_DEFAULTS_ON_KEY,
  SCOPE_V1_MIGRATION_KEY,
} from '../enableAllFreeNotificationTopics';
import {
  getTopic,
  getWanted,
  getWantedTopics,
  hasTopicPreference,
  noteInstallation,
  topicsStorage,
  type Topic,
} from '../topicsStorage';
import { keepTopic } from '../useTopic';
import {
  followingTopicFor,
  getNotificationScope,
  hasNotificationScopePreference,
  SCOPED_BOXING_UPDATE_TOPICS,
  setNotificationScope,
} from './scopes';
import {
  FREE_DEFAULT_ON_TOPICS,
  silentEventReminderTopics,
  VELTRACE_PLUS,
  veltracePlusCapabilityTopics,
} from './settings';

/**
 * The marks of migrations that have run, as stored on devices. Changing a text makes its migration
 * run again there.
 */
const WEEKLY_KEY = 'notification_weekly_unscope_v1';
const GROUPS_KEY = 'notification_settings_groups_v2';
const BOXING_NEWS_KEY = 'notification_boxing_news_bridge_v1';
const REPLIES_AND_LIKES_KEY = 'notification_compact_ui_v1';
const VELTRACE_KEY = 'notification_veltrace_per_topic_v1';

export const migratedTopics: readonly Topic[] = ['fighter_new_fights', 'fighter_news'];

const hasRun = (key: string): boolean => topicsStorage.getBoolean(key) === true;

const switchOn = (topics: readonly Topic[]) => Promise.all(topics.map((topic) => keepTopic(topic, true)));
/** Without those that the push service has just refused. */
const switchOnOthers = (topics: readonly Topic[]) => switchOn(topics.filter((topic) => getWanted(topic) !== true));
/** Leaves topics without a choice alone. */
const switchOff = async (topic: Topic) => getTopic(topic) && keepTopic(topic, false);

async function unscopeWeekly(): Promise<void> {
  const isOn = getTopic('weekly_upcoming') || getTopic('weekly_upcoming_following');
  // The wide topic goes on before the narrow one goes off, so a stop in between leaves both on
  // rather than neither.
  if (isOn) await keepTopic('weekly_upcoming', true);
  await switchOff('weekly_upcoming_following');
}

async function setUpScopes(): Promise<void> {
  for (const topic of SCOPED_BOXING_UPDATE_TOPICS) {
    if (!hasNotificationScopePreference(topic)) setNotificationScope(topic, 'all');
    if (getNotificationScope(topic) === 'all') {
      if (getTopic(topic, true)) await keepTopic(topic, true);
      await switchOff(followingTopicFor(topic));
    } else {
      // keepTopic rather than switchOff, so that false is stored even where no choice was, and the
      // defaults of a later start pass the topic by.
      await keepTopic(topic, false);
      await keepTopic(followingTopicFor(topic), true);
    }
  }
}

/** A change that was cut short may leave a topic and its narrower variant on; the scope says which one goes. */
async function settleScopes(): Promise<void> {
  for (const topic of SCOPED_BOXING_UPDATE_TOPICS) {
    const following = followingTopicFor(topic);
    if (getTopic(topic) && getTopic(following)) {
      await keepTopic(getNotificationScope(topic) === 'all' ? following : topic, false);
    }
  }
}

async function bridgeBoxingNews(): Promise<void> {
  if (getTopic('boxing_news') && !hasTopicPreference('breaking_news')) {
    await keepTopic('breaking_news', true);
    setNotificationScope('breaking_news', 'all');
  }
  await switchOff('boxing_news');
}

async function joinRepliesAndLikes(): Promise<void> {
  // No choice counts as on. Only a difference is resolved, and towards on: true and false give two
  // times true, while two times false stays.
  if (getTopic('comment_replies', true) === getTopic('comment_likes', true)) return;
  await keepTopic('comment_replies', true);
  await keepTopic('comment_likes', true);
}

async function spreadVeltracePlus(): Promise<void> {
  if (!getTopic(VELTRACE_PLUS)) return;
  await switchOn(veltracePlusCapabilityTopics.filter((topic) => !hasTopicPreference(topic)));
}

/** Earlier choices carried over to today's topics: each runs once an installation, in this order. */
const MIGRATIONS: ReadonlyArray<[key: string, migrate: () => Promise<unknown>]> = [
  [WEEKLY_KEY, unscopeWeekly],
  [GROUPS_KEY, () => switchOn(migratedTopics)],
  [SCOPE_V1_MIGRATION_KEY, setUpScopes],
  [BOXING_NEWS_KEY, bridgeBoxingNews],
  [REPLIES_AND_LIKES_KEY, joinRepliesAndLikes],
  [VELTRACE_KEY, spreadVeltracePlus],
];

async function keepTopicsNow(): Promise<void> {
  noteInstallation(getInstallationId());
  await Promise.all(getWantedTopics(false).map((topic) => keepTopic(topic, false)));
  // The wanted list is what brings back topics outside the fixed lists, such as a followed event.
  // The platform's topic is asked for at every start and sends nothing once it is confirmed.
  await switchOn([os, ...getWantedTopics(true)]);
  if (!store.get(subscribeTokensState)) {
    await enableAllFreeNotificationTopics(keepTopic);
    // A new installation has no older choices to carry over, so these two migrations are marked as
    // done.
    topicsStorage.set(REPLIES_AND_LIKES_KEY, true);
    topicsStorage.set(BOXING_NEWS_KEY, true);
    store.set(subscribeTokensState, true);
  }
  if (hasRun(FREE_DEFAULTS_ON_KEY)) {
    await switchOnOthers(FREE_DEFAULT_ON_TOPICS.filter((topic) => !hasTopicPreference(topic)));
  } else {
    await enableAllFreeNotificationTopics(keepTopic);
  }
  await switchOnOthers(silentEventReminderTopics);
  for (const [key, migrate] of MIGRATIONS) {
    if (hasRun(key)) continue;
    await migrate();
    // Marked only afterwards: a migration that throws ends the run, and it and those behind it are
    // tried at the next start.
    topicsStorage.set(key, true);
  }
  await settleScopes();
  // Comes after the migrations because the spreading reads VELTRACE_PLUS; settled earlier, it
  // would go off while its topics had no choice yet, and nothing would be spread.
  if (veltracePlusCapabilityTopics.some((topic) => getTopic(topic))) await keepTopic(VELTRACE_PLUS, true);
  else await switchOff(VELTRACE_PLUS);
}

/** One after the other, so that a sync doesn't take defaults that are just being set for the person's choices. */
export const inTopicOrder = <T>(work: () => Promise<T>): Promise<T> => inOrder('topics of this device', work);

/** Brings this device's topics to what the app expects of them. */
export const keepTopics = (): Promise<void> => inTopicOrder(keepTopicsNow);
