import { answerPatience } from '@/core/times';
import { withTimeout } from '@/core/utils/timeout';
import { getMessaging, subscribeToTopic as subscribe, unsubscribeFromTopic as unsubscribe } from '@/platform/messaging';

/** Subscribes this device to a push topic, or takes it off; failures and silence go to the caller. */
export async function subscribeToTopic(topic: string, isOn: boolean): Promise<void> {
  const change = isOn ? subscribe(getMessaging(), topic) : unsubscribe(getMessaging(), topic);
  if (await withTimeout(change, answerPatience)) throw new Error('The push service gave no answer');
}
