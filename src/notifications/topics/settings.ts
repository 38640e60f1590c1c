/*
 * Defines the topics that can be set, with the texts for their rows, as plain lists built from one
 * another. The free list also decides which topics are on by default, and the full list feeds the
 * preferences that are sent to the user-data service. Adding a topic to a list can therefore
 * change defaults and synced data, not just the screen.
 */
import type { TextKey } from '@/core/shared/text';
import type { Topic } from '../topicsStorage';
import { ACCOUNT_TOPICS, toCommonTopic } from './accountTopics';
import { SCOPED_BOXING_UPDATE_TOPICS } from './scopes';

/** A row of the notification settings. */
export type TopicSetting = { topic: Topic; title: TextKey; description: TextKey };

const createSetting = (topic: Topic, title: TextKey, description: TextKey): TopicSetting => ({
  topic,
  title,
  description,
});

export const eventStartedSetting = createSetting(
  'event_started',
  'notifications.settings.eventStarted',
  'notifications.settings.eventStarted.description',
);

export const weeklyUpcomingSetting = createSetting(
  'weekly_upcoming',
  'notifications.settings.weeklyUpcoming',
  'notifications.settings.weeklyUpcoming.description',
);

/**
 * Keyed by the scoped topics themselves, so a topic added to that list without texts here doesn't
 * compile.
 */
const SCOPED_TEXTS: Record<(typeof SCOPED_BOXING_UPDATE_TOPICS)[number], [title: TextKey, description: TextKey]> = {
  new_fights: ['notifications.settings.newFights', 'notifications.settings.newFights.description'],
  breaking_news: ['notifications.settings.boxingNews', 'notifications.settings.boxingNews.description'],
};

/**
 * Spreads the pair of texts into `title` and `description`, so their order in the record matters.
 */
export const boxingUpdateSettings = SCOPED_BOXING_UPDATE_TOPICS.map((topic) =>
  createSetting(topic, ...SCOPED_TEXTS[topic]),
);

export const boxingTvSetting = createSetting(
  'boxing_tv',
  'notifications.settings.boxingTv',
  'notifications.settings.boxingTv.description',
);

/** One row switches both. */
const repliesAndLikesSettings = ACCOUNT_TOPICS.map((topic) =>
  createSetting(topic, 'notifications.settings.repliesAndLikes', 'notifications.settings.repliesAndLikes.description'),
);

/** Always on, without a row. */
export const silentEventReminderTopics: readonly Topic[] = ['tickets_available', 'schedule_changes'];

/**
 * Not a list of visible rows: replies and likes are two entries with the same texts, and the
 * silent topics borrow the event-started texts just to fit the type. That makes nine entries, and
 * each of them is on by default.
 */
export const freeNotificationSettings: readonly TopicSetting[] = [
  eventStartedSetting,
  weeklyUpcomingSetting,
  ...boxingUpdateSettings,
  boxingTvSetting,
  ...repliesAndLikesSettings,
  ...silentEventReminderTopics.map((topic) =>
    createSetting(topic, eventStartedSetting.title, eventStartedSetting.description),
  ),
];

/** On until somebody switches them off. */
export const FREE_DEFAULT_ON_TOPICS: readonly Topic[] = freeNotificationSettings.map(({ topic }) => topic);

/**
 * The account part is cut off first, so `comment_replies@mia` is looked up as `comment_replies`
 * and gives true. `live_results` and `new_fights_following` aren't in the free list and give
 * false.
 */
export const getTopicDefault = (topic: Topic): boolean => FREE_DEFAULT_ON_TOPICS.includes(toCommonTopic(topic));

export type VeltracePlusCapability = {
  id: 'ringwalk' | 'live_results' | 'highlights';
  /**
   * The type demands at least one topic, because a row shows the state of the first; put the one
   * that should speak for the row there.
   */
  topics: readonly [Topic, ...Topic[]];
  title: TextKey;
  description: TextKey;
};

/** The live-fight alerts: what each row promises, and the topics that bring it. */
export const veltracePlusCapabilities: readonly VeltracePlusCapability[] = [
  {
    id: 'ringwalk',
    topics: ['main_event_ringwalk', 'undercard_ringwalk'],
    title: 'notifications.settings.ringwalkAlerts',
    description: 'notifications.settings.ringwalkAlerts.description',
  },
  {
    id: 'live_results',
    topics: ['live_results'],
    title: 'notifications.settings.liveResults',
    description: 'notifications.settings.liveResults.description',
  },
  {
    id: 'highlights',
    topics: ['highlights_available', 'full_fight_available'],
    title: 'notifications.settings.highlightsAndReplays',
    description: 'notifications.settings.highlightsAndReplays.description',
  },
];

/**
 * Five topics from the three rows: two, one and two. The parent topic is kept on while one of
 * these is.
 */
export const veltracePlusCapabilityTopics: readonly Topic[] = veltracePlusCapabilities.flatMap(({ topics }) => topics);

/** On while any of its capabilities is. */
export const VELTRACE_PLUS: Topic = 'veltrace_plus';

/**
 * The parent topic comes first, then one entry for each capability topic. Topics of the same row
 * repeat its texts, which gives six entries in all.
 */
export const veltracePlusSettings: readonly TopicSetting[] = [
  createSetting(
    VELTRACE_PLUS,
    'notifications.settings.veltracePlus',
    'notifications.settings.veltracePlus.description',
  ),
  ...veltracePlusCapabilities.flatMap(({ topics, title, description }) =>
    topics.map((topic) => createSetting(topic, title, description)),
  ),
];

/**
 * Nine free entries and six live-fight ones make fifteen. The preference sync sends all of these
 * and adds the two `_following` variants, which have no entry here.
 */
export const allNotificationSettings: readonly TopicSetting[] = [...freeNotificationSettings, ...veltracePlusSettings];
