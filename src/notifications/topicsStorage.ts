import { createKeyValueStore } from '@/platform/keyValue';
import { ACCOUNT_TOPICS, isPresentTopic, toOwnTopic } from './topics/accountTopics';

/** The name of a push topic: "event_started", "subscribe_17"… */
export type Topic = string;

/** The device's choices, which outlive sign-out, and those of its accounts. */
export const topicsStorage = createKeyValueStore('topics');

const TOKEN_KEY = 'topic';
const WANTED_KEY = 'wanted_';
const PRESSED_KEY = 'pressed_';
const DEFAULT_KEY = 'default_';
const INSTALLATION_KEY = 'installation';

export const getTopicKey = (topic: Topic): string => `${TOKEN_KEY}_${toOwnTopic(topic)}`;

/** Whether anything was ever stored, on or off. */
export const hasTopicPreference = (topic: Topic): boolean => topicsStorage.contains(getTopicKey(topic));

/** The stored choice, or `fallback` when none was ever made. */
export const getTopic = (topic: Topic, fallback = false): boolean =>
  hasTopicPreference(topic) ? topicsStorage.getBoolean(getTopicKey(topic)) === true : fallback;

export function topicSubscribeStorage(topic: Topic, isOn: boolean): boolean {
  topicsStorage.set(getTopicKey(topic), isOn);
  return isOn;
}

/** Whether a person chose it, here or in the account; the upkeep's defaults give way to such a choice. */
export const isTopicChosen = (topic: Topic): boolean =>
  hasTopicPreference(topic) && !topicsStorage.contains(DEFAULT_KEY + toOwnTopic(topic));

export function setTopicChosen(topic: Topic, isChosen: boolean): void {
  if (isChosen) topicsStorage.delete(DEFAULT_KEY + toOwnTopic(topic));
  else topicsStorage.set(DEFAULT_KEY + toOwnTopic(topic), true);
}

/** Every topic that this device has on. */
export const getTopicsOn = (): Topic[] =>
  topicsStorage
    .getAllKeys()
    .filter((key) => key.startsWith(getTopicKey('')) && topicsStorage.getBoolean(key) === true)
    .map((key) => key.slice(getTopicKey('').length))
    .filter(isPresentTopic);

/** The ids of the events or boxers that this device follows. */
export function getFollowedTopicIds(kind: 'events' | 'fighters'): string[] {
  const start = getTopicKey(kind === 'events' ? 'subscribe_' : 'boxer_subscribe_');
  return topicsStorage
    .getAllKeys()
    .filter((key) => key.startsWith(start) && topicsStorage.getBoolean(key) === true)
    .map((key) => key.slice(start.length));
}

/** On a phone that was set up from another one's backup, the push service knows nothing of what is stored as on. */
export function noteInstallation(id: string): void {
  const known = topicsStorage.getString(INSTALLATION_KEY);
  if (known === id) return;
  topicsStorage.set(INSTALLATION_KEY, id);
  if (known === undefined) return;
  for (const topic of getTopicsOn()) setWanted(topic, true);
}

/** What a topic should be, while the push service hasn't confirmed it yet. */
export const getWanted = (topic: Topic): boolean | undefined =>
  topicsStorage.getBoolean(WANTED_KEY + toOwnTopic(topic));

export function setWanted(topic: Topic, wanted: boolean | undefined): void {
  if (wanted === undefined) topicsStorage.delete(WANTED_KEY + toOwnTopic(topic));
  else topicsStorage.set(WANTED_KEY + toOwnTopic(topic), wanted);
}

/** The topics that should be on, or those that should be off. */
export const getWantedTopics = (wanted: boolean): Topic[] =>
  topicsStorage
    .getAllKeys()
    .filter((key) => key.startsWith(WANTED_KEY) && topicsStorage.getBoolean(key) === wanted)
    .map((key) => key.slice(WANTED_KEY.length))
    .filter(isPresentTopic);

const presses = new Map<Topic, object>();

/** What a person has just pressed for, while the push service is still to be told. */
export const getPressed = (topic: Topic): boolean | undefined =>
  topicsStorage.getBoolean(PRESSED_KEY + toOwnTopic(topic));

/** Keeps what a person presses for until the function it gives is called. */
export function keepPress(topic: Topic, isOn: boolean): () => void {
  const press = {};
  presses.set(topic, press);
  topicsStorage.set(PRESSED_KEY + topic, isOn);
  return () => {
    if (presses.get(topic) !== press) return;
    presses.delete(topic);
    topicsStorage.delete(PRESSED_KEY + topic);
  };
}

const ACCOUNT_KEY = 'account';

/**
 * Notes who has the phone. A visitor who signs in brings along what they chose; gives whether the push service may know
 * somebody else's choices.
 */
export function noteAccount(account: string | null): boolean {
  const known = topicsStorage.getString(ACCOUNT_KEY);
  topicsStorage.set(ACCOUNT_KEY, account ?? '');
  if (account && !known) {
    for (const topic of ACCOUNT_TOPICS) {
      const [visitors, own] = [`${TOKEN_KEY}_${topic}`, toOwnTopic(topic, account)];
      const isChosen = topicsStorage.contains(visitors) && !topicsStorage.contains(DEFAULT_KEY + topic);
      if (isChosen && !topicsStorage.contains(`${TOKEN_KEY}_${own}`)) {
        topicsStorage.set(`${TOKEN_KEY}_${own}`, topicsStorage.getBoolean(visitors) === true);
      }
      topicsStorage.delete(visitors);
    }
  }
  return known !== undefined && known !== (account ?? '');
}

/** A person's choice that holds whatever the push service says: the upkeep tells it until it confirms. */
export function holdChoice(topic: Topic, isOn: boolean): void {
  topicSubscribeStorage(topic, isOn);
  setWanted(topic, isOn);
  setTopicChosen(topic, true);
}

/** The app was closed before the push service was told. */
export function takeLeftPresses(): void {
  for (const key of topicsStorage.getAllKeys()) {
    if (!key.startsWith(PRESSED_KEY)) continue;
    const topic = key.slice(PRESSED_KEY.length);
    holdChoice(topic, getPressed(topic) === true);
    topicsStorage.delete(key);
  }
}
takeLeftPresses();
