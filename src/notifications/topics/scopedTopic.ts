import { getTopic, type Topic } from '../topicsStorage';
import type { SetTopic } from '../useTopic';
import { followingTopicFor, setNotificationScope, type NotificationScope } from './scopes';

/** Switches a scoped topic; gives what it really is afterwards. The new variant is on before the other goes off. */
export async function setScopedTopic(
  setTopic: SetTopic,
  topic: Topic,
  isOn: boolean,
  scope: NotificationScope,
): Promise<boolean> {
  const following = followingTopicFor(topic);
  const [wanted, other] = scope === 'all' ? [topic, following] : [following, topic];
  if (!isOn) {
    await Promise.all([setTopic(topic, false), setTopic(following, false)]);
  } else if (await setTopic(wanted, true)) {
    setNotificationScope(topic, scope);
    await setTopic(other, false);
  }
  return getTopic(topic) || getTopic(following);
}
