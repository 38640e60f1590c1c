import { errorText, logLine } from '@/core/crashLog';
import { messagingPermissions } from '@/core/utils';
import {
  getMessaging,
  getToken,
  isDeviceRegisteredForRemoteMessages,
  registerDeviceForRemoteMessages,
} from '@/platform/messaging';
import { os } from '@/platform/os';
import { getTopicDefault } from './settings';
import {
  getTopic,
  getTopicKey,
  getWanted,
  hasTopicPreference,
  setTopicChosen,
  setWanted,
  topicsStorage,
  topicSubscribeStorage,
  type Topic,
} from '../topicsStorage';
import { subscribeToTopic, topicAsShown } from '../subscribeToTopic';

/** Who changes a topic: a person sees at once when that fails, the upkeep tries it again later. */
export type TopicChanger = 'person' | 'upkeep';

/** How the push service says that this device has no token yet. */
const TOKEN_FAILURES = ['APNS', 'FCM Token', 'messaging/unknown'];

const isTokenFailure = (error: unknown): boolean => {
  const text = errorText(error);
  return TOKEN_FAILURES.some((mark) => text.includes(mark));
};

/** Sees to whatever the push service needs to know this device; the next attempt tells whether it helped. */
async function prepareToken(): Promise<void> {
  if (!(await messagingPermissions.check())) return;
  const messaging = getMessaging();
  if (os === 'ios' && !isDeviceRegisteredForRemoteMessages(messaging)) {
    await registerDeviceForRemoteMessages(messaging).catch(() => {});
  }
  await getToken(messaging).catch(() => {});
}

async function subscribe(topic: Topic, changer: TopicChanger): Promise<void> {
  try {
    await subscribeToTopic(topic, true);
  } catch (error) {
    if (!isTokenFailure(error)) {
      logLine(`error subscribeToTopic ${topic} ${errorText(error)}`);
      throw error;
    }
    const remedy = changer === 'person' ? 'prompting for notifications and token' : 'asking for a token';
    logLine(`subscribeToTopic ${topic} FCM/APNS not ready — ${remedy}`);
    try {
      await prepareToken();
      await subscribeToTopic(topic, true);
    } catch (second) {
      logLine(`error subscribeToTopic ${topic} (after prompt) ${errorText(second)}`);
      throw error;
    }
  }
}

async function switchOn(topic: Topic, changer: TopicChanger): Promise<void> {
  const before = hasTopicPreference(topic) ? getTopic(topic) : undefined;
  const wanted = getWanted(topic);
  // Stored first, so that a second tap doesn't subscribe again; wanted until it is confirmed, also over a restart.
  topicSubscribeStorage(topic, true);
  setWanted(topic, true);
  try {
    await subscribe(topic, changer);
    setWanted(topic, undefined);
  } catch (error) {
    if (changer === 'person' || before === false) topicSubscribeStorage(topic, false);
    else if (before === undefined) topicsStorage.delete(getTopicKey(topic));
    if (changer === 'person') {
      setWanted(topic, wanted);
      void topicAsShown.keep({ topic });
    }
    throw error;
  }
}

async function switchOff(topic: Topic, changer: TopicChanger): Promise<void> {
  const isConfirmed = getTopic(topic);
  const isSubscribed = isConfirmed || getWanted(topic) !== undefined;
  if (isSubscribed) setWanted(topic, false);
  try {
    if (isSubscribed) await subscribeToTopic(topic, false);
  } catch (error) {
    logLine(`error unsubscribeToTopic ${topic} ${errorText(error)}`);
    if (changer === 'person') {
      setWanted(topic, undefined);
      void topicAsShown.keep({ topic });
    }
    // Nobody has to wait for the service to say no to what it never confirmed.
    if (isConfirmed) throw error;
  }
  topicSubscribeStorage(topic, false);
  setWanted(topic, undefined);
}

/** Brings the push service and the stored choice to `isOn`; fails with the service's error. */
export async function topicSubscribe(topic: Topic, isOn: boolean, changer: TopicChanger = 'person'): Promise<void> {
  const isKnown = hasTopicPreference(topic);
  const isSettled = isKnown && getWanted(topic) === undefined;
  if (!isSettled || isOn !== getTopic(topic)) await (isOn ? switchOn(topic, changer) : switchOff(topic, changer));
  if (changer === 'person') setTopicChosen(topic, true);
  else if (!isKnown && isOn && getTopicDefault(topic)) setTopicChosen(topic, false);
}
