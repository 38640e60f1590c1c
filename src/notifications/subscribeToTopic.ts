import { answerPatience } from '@/core/times';
import { withTimeout } from '@/core/utils/timeout';
import { getMessaging, subscribeToTopic as subscribe, unsubscribeFromTopic as unsubscribe } from '@/platform/messaging';

/** Subscribes this device to a push topic, or takes it off; failures and silence go to the caller. */
export async function subscribeToTopic(topic: string, isOn: boolean): Promise<void> {
  const change = isOn ? subscribe(getMessaging(), topic) : unsubscribe(getMessaging(), topic);
  const isConfirmed = await withTimeout(
    change.then(() => true),
    answerPatience,
  );
  if (isConfirmed !== true) throw new Error('The push service gave no answer');
}
