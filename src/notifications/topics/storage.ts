import { createKeyValueStore } from '@/platform/keyValue';

/** The name of a push topic: "event_started", "subscribe_17"… */
export type Topic = string;

/** The device's choices; they outlive sign-out. */
export const topicsStorage = createKeyValueStore('topics');

const TOKEN_KEY = 'topic';

export const getTopicKey = (topic: Topic): string => `${TOKEN_KEY}_${topic}`;

/** The stored choice, or `fallback` when none was ever made. */
export const getTopic = (topic: Topic, fallback = false): boolean => {
  const key = getTopicKey(topic);
  return topicsStorage.contains(key) ? topicsStorage.getBoolean(key) === true : fallback;
};

export function topicSubscribeStorage(topic: Topic, isOn: boolean): boolean {
  topicsStorage.set(getTopicKey(topic), isOn);
  return isOn;
}
