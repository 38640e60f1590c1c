import { errorText, logLine } from '@/core/crashLog';
import { messagingPermissions } from '@/core/utils';
import {
  getMessaging,
  getToken,
  isDeviceRegisteredForRemoteMessages,
  registerDeviceForRemoteMessages,
} from '@/platform/messaging';
import { os } from '@/platform/os';
import { subscribeToTopic } from './subscribeToTopic';
import { getTopic, topicSubscribeStorage, type Topic } from './storage';

/** How the push service says that this device has no token yet. */
const TOKEN_FAILURES = ['APNS', 'FCM Token', 'messaging/unknown'];

const isTokenFailure = (error: unknown): boolean => {
  const text = errorText(error);
  return TOKEN_FAILURES.some((mark) => text.includes(mark));
};

/** Asks for whatever the push service needs to know this device; the next attempt tells whether it helped. */
async function prepareToken(): Promise<void> {
  if (!(await messagingPermissions.request())) return;
  const messaging = getMessaging();
  if (os === 'ios' && !isDeviceRegisteredForRemoteMessages(messaging)) {
    await registerDeviceForRemoteMessages(messaging).catch(() => {});
  }
  await getToken(messaging).catch(() => {});
}

async function switchOn(topic: Topic): Promise<void> {
  try {
    await subscribeToTopic(topic, true);
  } catch (error) {
    if (!isTokenFailure(error)) {
      logLine(`error subscribeToTopic ${topic} ${errorText(error)}`);
      throw error;
    }
    logLine(`subscribeToTopic ${topic} FCM/APNS not ready — prompting for notifications and token`);
    try {
      await prepareToken();
      await subscribeToTopic(topic, true);
    } catch (second) {
      logLine(`error subscribeToTopic ${topic} (after prompt) ${errorText(second)}`);
      throw error;
    }
  }
}

/** Brings the push service and the stored choice to `isOn`; fails with the service's error. */
export async function topicSubscribe(topic: Topic, isOn: boolean): Promise<void> {
  if (isOn === getTopic(topic)) return;
  if (isOn) {
    // Stored first, so that a second tap doesn't subscribe again.
    topicSubscribeStorage(topic, true);
    try {
      await switchOn(topic);
    } catch (error) {
      topicSubscribeStorage(topic, false);
      throw error;
    }
    return;
  }
  try {
    await subscribeToTopic(topic, false);
  } catch (error) {
    logLine(`error unsubscribeToTopic ${topic} ${errorText(error)}`);
    throw error;
  }
  topicSubscribeStorage(topic, false);
}
