import * as v from 'valibot';
import { answerPatience } from '@/core/times';
import { inOrder } from '@/core/utils/inOrder';
import { withTimeout } from '@/core/utils/timeout';
import { getMessaging, subscribeToTopic as subscribe, unsubscribeFromTopic as unsubscribe } from '@/platform/messaging';
import { outgoing } from '@/services/userData/outbox';
import { pushService } from '@/services/watched';
import { toCommonTopic } from './topics/accountTopics';
import { getTopicDefault } from './topics/settings';
import { getTopic, type Topic } from './topicsStorage';

/** Subscribes this device to a push topic, or takes it off; failures and silence go to the caller. */
export async function subscribeToTopic(own: Topic, isOn: boolean): Promise<void> {
  const topic = toCommonTopic(own);
  const change = isOn ? subscribe(getMessaging(), topic) : unsubscribe(getMessaging(), topic);
  const isConfirmed = await withTimeout(
    change.then(() => true),
    answerPatience,
  );
  if (isConfirmed !== true) throw new Error('The push service gave no answer');
}

/** Changes of one topic run one after the other. */
export const inOrderOfTopic = <T>(topic: Topic, change: () => Promise<T>): Promise<T> =>
  inOrder(`topic ${toCommonTopic(topic)}`, change);

/**
 * For a change that seemed to fail: the push service may have taken it, or take it yet. It is told what the app shows
 * until it confirms that.
 */
export const topicAsShown = outgoing('push topic', {
  label: 'push topic',
  params: v.object({ topic: v.string() }),
  subjectOf: ({ topic }) => `topic:${topic}`,
  join: (_earlier, later) => later,
  // Somebody else may have the phone by then.
  send: ({ topic }) =>
    inOrderOfTopic(topic, () => subscribeToTopic(topic, getTopic(toCommonTopic(topic), getTopicDefault(topic)))),
  service: pushService,
  isOfDevice: true,
});
