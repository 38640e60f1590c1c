import { useAtomValue } from 'jotai';
import { useCallback } from 'react';
import { store } from '@/core/store';
import { topicSelector, topicState } from './state';
import { inOrderOfTopic } from './subscribeToTopic';
import { topicSubscribe, type TopicChanger } from './topics/subscribe';
import { getTopic, getTopicDefault, isTopicChosen, type Topic } from './topicsStorage';

export type TopicUpdate = boolean | ((stored: boolean) => boolean);
export type SetTopic = (topic: Topic, update: TopicUpdate) => Promise<boolean>;
export type TopicSetter = (update: TopicUpdate) => Promise<boolean>;

/** Gives the topic's new value, or the stored one when the change failed. */
async function changeTopic(topic: Topic, update: TopicUpdate, changer: TopicChanger): Promise<boolean> {
  const previous = getTopic(topic);
  const value = typeof update === 'function' ? update(previous) : update;
  try {
    await topicSubscribe(topic, value, changer);
    return value;
  } catch {
    return previous;
  } finally {
    store.set(topicState(topic), getTopic(topic, getTopicDefault(topic)));
  }
}

const setTopic: SetTopic = (topic, update) => inOrderOfTopic(topic, () => changeTopic(topic, update, 'person'));

/** For changes that nobody pressed for: never asks for a permission, and what fails is tried again at the next start. */
export const keepTopic: SetTopic = (topic, update) => inOrderOfTopic(topic, () => changeTopic(topic, update, 'upkeep'));

/** The same for defaults, which leave alone what somebody chose. */
export const keepUnchosenTopic: SetTopic = async (topic, update) =>
  isTopicChosen(topic) ? getTopic(topic) : keepTopic(topic, update);

const topicSubscription = { setTopic };

export const useTopicSubscribe = (): { setTopic: SetTopic } => topicSubscription;

export const useSetTopic = (topic: Topic): TopicSetter => useCallback((update) => setTopic(topic, update), [topic]);

/** Whether the topic is on, and how to change it. */
export const useTopic = (topic: Topic): readonly [boolean, TopicSetter] => [
  useAtomValue(topicSelector(topic)),
  useSetTopic(topic),
];
