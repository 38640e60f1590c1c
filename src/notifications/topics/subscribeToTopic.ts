import { getMessaging, subscribeToTopic as subscribe, unsubscribeFromTopic as unsubscribe } from '@/platform/messaging';

/** Subscribes this device to a push topic, or takes it off; failures go to the caller. */
export const subscribeToTopic = (topic: string, isOn: boolean): Promise<void> =>
  isOn ? subscribe(getMessaging(), topic) : unsubscribe(getMessaging(), topic);
