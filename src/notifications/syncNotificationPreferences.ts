import { putDevicePreferences, writeUserData, type NotificationPreference } from '@/services/userData';
import { followingTopicFor, SCOPED_BOXING_UPDATE_TOPICS } from './topics/scopes';
import { allNotificationSettings } from './topics/settings';
import { getTopic, getTopicDefault, type Topic } from './topicsStorage';

const DELAY = 600;

export const SYNCED_PREFERENCE_TOPICS: readonly Topic[] = [
  ...allNotificationSettings.map(({ topic }) => topic),
  ...SCOPED_BOXING_UPDATE_TOPICS.map(followingTopicFor),
];

export const collectNotificationPreferences = (): NotificationPreference[] =>
  SYNCED_PREFERENCE_TOPICS.map((type) => ({ type, enabled: getTopic(type, getTopicDefault(type)) }));

let timer: ReturnType<typeof setTimeout> | undefined;

const upload = () =>
  void writeUserData('devices_prefs', { toMysql: () => putDevicePreferences(collectNotificationPreferences()) });

/** Tells the user-data service of this device's choices, once for changes that follow each other quickly. */
export function syncNotificationPreferences(immediate = false): void {
  clearTimeout(timer);
  if (immediate) upload();
  else timer = setTimeout(upload, DELAY);
}
