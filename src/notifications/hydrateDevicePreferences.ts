/*
 * Takes the account's notification choices over to this device, without touching what was chosen
 * here. Scoped topics go first, since two stored choices make up one setting, and the rest follow
 * one by one. Both go through `take`, which applies a topic and marks it as chosen only if it
 * reached the wanted state.
 */
import { getWriteMode, shouldReadMysql } from '@/core/writeMode';
import { getDevicePreferences } from '@/services/userData';
import { SYNCED_PREFERENCE_TOPICS, syncNotificationPreferences } from './syncNotificationPreferences';
import { setScopedTopic } from './topics/scopedTopic';
import { followingTopicFor, SCOPED_BOXING_UPDATE_TOPICS } from './topics/scopes';
import { inTopicOrder } from './topics/upkeep';
import { isTopicChosen, setTopicChosen, type Topic } from './topicsStorage';
import type { SetTopic } from './useTopic';

/** A topic and its narrower variant are one choice. */
async function takeScoped(topic: Topic, choices: Map<Topic, boolean>, take: SetTopic): Promise<void> {
  const following = followingTopicFor(topic);
  // Following on and the topic off gives on with scope 'following'; the topic on gives 'all',
  // whatever the variant says. With no choice for the topic and the variant off or absent, `isOn`
  // is undefined and nothing changes.
  const isNarrower = choices.get(following) === true && !choices.get(topic);
  const isOn = isNarrower || choices.get(topic);
  if (isOn === undefined || isTopicChosen(topic) || isTopicChosen(following)) return;
  await setScopedTopic(take, topic, isOn, isNarrower ? 'following' : 'all');
}

/** The account's choices fill in what nobody chose on this device; a service that knows none is told this device's. */
export async function hydrateDevicePreferences(applyTopic: SetTopic): Promise<void> {
  if (!shouldReadMysql(getWriteMode('devices_prefs'))) return;
  const answer = await getDevicePreferences();
  if (!answer) return;
  // Types that this app doesn't sync don't count: an account that holds only such types is treated
  // as one without choices.
  const known = answer.preferences.filter(({ type }) => SYNCED_PREFERENCE_TOPICS.includes(type));
  if (!known.length) {
    syncNotificationPreferences(true);
    return;
  }
  const take: SetTopic = async (topic, wanted) => {
    const isOn = await applyTopic(topic, wanted);
    // What the push service refused is taken over later.
    if (isOn === wanted) setTopicChosen(topic, true);
    return isOn;
  };
  const choices = new Map(known.map(({ type, enabled }) => [type, enabled]));
  await inTopicOrder(async () => {
    for (const topic of SCOPED_BOXING_UPDATE_TOPICS) {
      await takeScoped(topic, choices, take);
      // Both leave the map even if nothing was taken, or the loop below would apply the two halves
      // as separate topics.
      choices.delete(topic);
      choices.delete(followingTopicFor(topic));
    }
    for (const [topic, isOn] of choices) {
      if (!isTopicChosen(topic)) await take(topic, isOn);
    }
  });
}
