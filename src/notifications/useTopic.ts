import { useAtomValue } from 'jotai';
import { useCallback } from 'react';
import { store } from '@/core/store';
import { inOrder } from '@/core/utils';
import { topicSelector, topicState } from './state';
import { getTopic, type Topic } from './topics/storage';
import { topicSubscribe } from './topics/subscribe';

export type TopicUpdate = boolean | ((stored: boolean) => boolean);
export type SetTopic = (topic: Topic, update: TopicUpdate) => Promise<boolean>;
export type TopicSetter = (update: TopicUpdate) => Promise<boolean>;

/** Gives the topic's new value, or the stored one when the change failed. */
async function changeTopic(topic: Topic, update: TopicUpdate): Promise<boolean> {
  const previous = getTopic(topic);
  const value = typeof update === 'function' ? update(previous) : update;
  try {
    await topicSubscribe(topic, value);
  } catch {
    return previous;
  }
  store.set(topicState(topic), value);
  return value;
}

const setTopic: SetTopic = (topic, update) => inOrder(`topic ${topic}`, () => changeTopic(topic, update));

const topicSubscription = { setTopic };

export const useTopicSubscribe = (): { setTopic: SetTopic } => topicSubscription;

export const useSetTopic = (topic: Topic): TopicSetter => useCallback((update) => setTopic(topic, update), [topic]);

/** Whether the topic is on, and how to change it. */
export const useTopic = (topic: Topic): readonly [boolean, TopicSetter] => [
  useAtomValue(topicSelector(topic)),
  useSetTopic(topic),
];
