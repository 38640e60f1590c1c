import * as v from 'valibot';
import { timeout } from '@/core/utils/timeout';
import { outgoing, putDevicePreferences, writeUserData, type NotificationPreference } from '@/services/userData';
import { followingTopicFor, SCOPED_BOXING_UPDATE_TOPICS } from './topics/scopes';
import { allNotificationSettings, getTopicDefault } from './topics/settings';
import { getTopic, type Topic } from './topicsStorage';

const DELAY = 600;

export const SYNCED_PREFERENCE_TOPICS: readonly Topic[] = [
  ...allNotificationSettings.map(({ topic }) => topic),
  ...SCOPED_BOXING_UPDATE_TOPICS.map(followingTopicFor),
];

export const collectNotificationPreferences = (): NotificationPreference[] =>
  SYNCED_PREFERENCE_TOPICS.map((type) => ({ type, enabled: getTopic(type, getTopicDefault(type)) }));

export const notificationChoices = outgoing('notification choices', {
  label: 'devices_prefs:mysql',
  params: v.object({}),
  subjectOf: () => 'notification choices',
  join: (_earlier, later) => later,
  send: () => putDevicePreferences(collectNotificationPreferences()),
});

/**
 * Tells the user-data service of this device's choices, once for changes that follow each other quickly. Called as
 * soon as a change begins, it is done even when the app is closed before that has ended.
 */
export function syncNotificationPreferences(immediate = false, change: Promise<unknown> = Promise.resolve()): void {
  const isDue = immediate ? undefined : change.then(() => timeout(DELAY));
  void writeUserData('devices_prefs', { toMysql: () => void notificationChoices.keep({}, isDue) });
}
