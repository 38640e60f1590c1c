import type { UserPrivate } from '@/core/shared/userState';
import { ACCOUNT_TOPICS, toOwnTopic } from './topics/accountTopics';
import { isTopicChosen, setTopicChosen } from './topicsStorage';
import { keepTopic } from './useTopic';

/** What the account has chosen on another device, where it has chosen nothing on this one. */
export async function takeReplyPreferences(chosen: UserPrivate['notificationPreferences'] = {}): Promise<void> {
  for (const [topic, isOn] of ACCOUNT_TOPICS.map((name) => [toOwnTopic(name), chosen[name]] as const)) {
    if (typeof isOn !== 'boolean' || isTopicChosen(topic)) continue;
    if ((await keepTopic(topic, isOn)) === isOn) setTopicChosen(topic, true);
  }
}
