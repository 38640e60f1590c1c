import { useAtomValue } from 'jotai';
import { useCallback } from 'react';
import { asked, type Asker } from '@/core/shared/asked';
import { accountIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { messagingPermissions } from '@/core/utils';
import { topicSelector, topicState } from './state';
import { inOrderOfTopic } from './subscribeToTopic';
import { isPresentTopic, toOwnTopic } from './topics/accountTopics';
import { topicSubscribe, type TopicChanger } from './topics/subscribe';
import { getTopicDefault } from './topics/settings';
import { getPressed, getTopic, holdChoice, isTopicChosen, keepPress, type Topic } from './topicsStorage';

type TopicUpdate = boolean | ((stored: boolean) => boolean);
export type SetTopic = (topic: Topic, update: TopicUpdate) => Promise<boolean>;
type TopicSetter = (update: TopicUpdate) => Promise<boolean>;

/** Shows what holds now. */
function endChange(topic: Topic, onEnd?: () => void): boolean {
  onEnd?.();
  const isOn = getPressed(topic) ?? getTopic(topic, getTopicDefault(topic));
  store.set(topicState(topic), isOn);
  return isOn;
}

/** Gives the topic's new value, or the stored one when the change failed. */
async function changeTopic(topic: Topic, value: boolean, changer: TopicChanger, onEnd?: () => void): Promise<boolean> {
  const previous = getTopic(topic);
  try {
    await topicSubscribe(topic, value, changer);
    return value;
  } catch {
    return previous;
  } finally {
    endChange(topic, onEnd);
  }
}

const toValue = (update: TopicUpdate, known: boolean): boolean =>
  typeof update === 'function' ? update(known) : update;

/** Whoever switches messages on is asked to allow them; who refuses has chosen all the same. */
async function takePress(me: Asker, topic: Topic, value: boolean, onEnd: () => void): Promise<boolean> {
  const isSilent = value && !(await messagingPermissions.requestForChoice());
  if (!me.isHere()) return endChange(topic, onEnd);
  if (isSilent) holdChoice(topic, value);
  return changeTopic(topic, value, isSilent ? 'upkeep' : 'person', onEnd);
}

const setTopic: SetTopic = async (name, update) => {
  const topic = toOwnTopic(name);
  const value = toValue(update, getPressed(topic) ?? getTopic(topic));
  const endPress = keepPress(topic, value);
  // The next press takes back what shows, however long the push service takes.
  store.set(topicState(topic), value);
  const isOn = await asked((me) => inOrderOfTopic(topic, () => takePress(me, topic, value, endPress)));
  return isOn ?? getTopic(topic);
};

/**
 * For changes that nobody pressed for, or not for their own sake: never asks for a permission, gives way to a press that
 * is still to be told, and what fails is tried again, also at the next start.
 */
export const keepTopic: SetTopic = async (name, update) => {
  const topic = toOwnTopic(name);
  if (getPressed(topic) !== undefined) return getTopic(topic);
  return inOrderOfTopic(topic, async () => {
    // By then somebody else may have the phone, for whom the push service knows the topic by the same name.
    const isDue = getPressed(topic) === undefined && isPresentTopic(topic);
    return isDue ? changeTopic(topic, toValue(update, getTopic(topic)), 'upkeep') : getTopic(topic);
  });
};

/** The same for defaults, which leave alone what somebody chose. */
export const keepUnchosenTopic: SetTopic = async (topic, update) =>
  isTopicChosen(topic) ? getTopic(topic) : keepTopic(topic, update);

const topicSubscription = { setTopic };

export const useTopicSubscribe = (): { setTopic: SetTopic } => topicSubscription;

export const useSetTopic = (topic: Topic): TopicSetter => useCallback((update) => setTopic(topic, update), [topic]);

/** Whether the topic is on, and how to change it. */
export const useTopic = (topic: Topic): readonly [boolean, TopicSetter] => [
  useAtomValue(topicSelector(toOwnTopic(topic, useAtomValue(accountIdSelect) ?? undefined))),
  useSetTopic(topic),
];
