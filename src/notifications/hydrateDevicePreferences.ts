import { getWriteMode, shouldReadMysql } from '@/core/writeMode';
import { getDevicePreferences, tryApi } from '@/services/userData';
import { SYNCED_PREFERENCE_TOPICS, syncNotificationPreferences } from './syncNotificationPreferences';
import { followingTopicFor, SCOPED_BOXING_UPDATE_TOPICS, setNotificationScope } from './topics/scopes';
import { inTopicOrder } from './topics/upkeep';
import { hasTopicPreference, type Topic } from './topicsStorage';
import type { SetTopic } from './useTopic';

/** Takes over a narrower scope where nobody chose one here: the topic itself goes off, though it is on by default. */
async function takeScopes(choices: Map<Topic, boolean>, applyTopic: SetTopic): Promise<void> {
  for (const topic of SCOPED_BOXING_UPDATE_TOPICS) {
    const following = followingTopicFor(topic);
    if (!choices.get(following) || choices.get(topic) || hasTopicPreference(following)) continue;
    setNotificationScope(topic, 'following');
    await applyTopic(following, true);
    await applyTopic(topic, false);
  }
}

/** The account's choices fill in what this device hasn't chosen; a service that knows none is told this device's. */
export async function hydrateDevicePreferences(applyTopic: SetTopic): Promise<void> {
  if (!shouldReadMysql(getWriteMode('devices_prefs'))) return;
  const answer = await tryApi('hydrate:preferences', getDevicePreferences);
  if (!answer) return;
  const known = answer.preferences.filter(({ type }) => SYNCED_PREFERENCE_TOPICS.includes(type));
  if (!known.length) {
    syncNotificationPreferences(true);
    return;
  }
  const choices = new Map(known.map(({ type, enabled }) => [type, enabled === true]));
  await inTopicOrder(async () => {
    await takeScopes(choices, applyTopic);
    for (const [topic, isOn] of choices) {
      if (!hasTopicPreference(topic)) await applyTopic(topic, isOn);
    }
  });
}
