import { followingTopicFor, SCOPED_BOXING_UPDATE_TOPICS, setNotificationScope } from './topics/scopes';
import { FREE_DEFAULT_ON_TOPICS } from './topics/settings';
import { getTopic, topicsStorage } from './topicsStorage';
import type { SetTopic } from './useTopic';

export const FREE_DEFAULTS_ON_KEY = 'notification_free_defaults_on_v1';
export const SCOPE_V1_MIGRATION_KEY = 'notification_scope_v1';

/** Switches on whatever the notification settings offer to everybody, in its widest scope. */
export async function enableAllFreeNotificationTopics(setTopic: SetTopic): Promise<void> {
  await Promise.all(FREE_DEFAULT_ON_TOPICS.map((topic) => setTopic(topic, true)));
  for (const topic of SCOPED_BOXING_UPDATE_TOPICS) {
    const following = followingTopicFor(topic);
    // Nobody chose against a variant that was never on.
    const isNarrower = getTopic(following) && (await setTopic(following, false));
    if (!isNarrower) setNotificationScope(topic, 'all');
  }
  topicsStorage.set(FREE_DEFAULTS_ON_KEY, true);
  topicsStorage.set(SCOPE_V1_MIGRATION_KEY, true);
}
