import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import { getTopic, getTopicDefault, type Topic } from './topicsStorage';

const toKey = (topic: Topic): string => topic;

/** What the app set a topic to in this run; nothing until then. */
export const topicState = keyedFamily(toKey, () => atom<boolean | undefined>(undefined));

/** Whether a topic shows as on. */
export const topicSelector = keyedFamily(toKey, (topic) =>
  atom((get) => get(topicState(topic)) ?? getTopic(topic, getTopicDefault(topic))),
);
