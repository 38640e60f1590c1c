/*
 * Stores the chosen scope of a topic next to the topic itself and names its narrower variant.
 * Nothing here changes a subscription: `setScopedTopic` does that, and stores the scope once the
 * wanted variant is on.
 */
import { getTopicKey, topicsStorage, type Topic } from '../topicsStorage';

/** "all": the topic itself is on; "following": its narrower variant in its place. */
export type NotificationScope = 'all' | 'following';

export const SCOPED_BOXING_UPDATE_TOPICS = ['new_fights', 'breaking_news'] as const;

export const followingTopicFor = (topic: Topic): Topic => `${topic}_following`;

const getScopeKey = (topic: Topic): string => `${getTopicKey(topic)}_scope`;

export const hasNotificationScopePreference = (topic: Topic): boolean => topicsStorage.contains(getScopeKey(topic));

export function getNotificationScope(topic: Topic, fallback: NotificationScope = 'all'): NotificationScope {
  const scope = topicsStorage.getString(getScopeKey(topic));
  // A missing or unknown stored value gives the fallback, so callers only ever get one of the two
  // scopes.
  return scope === 'all' || scope === 'following' ? scope : fallback;
}

export const setNotificationScope = (topic: Topic, scope: NotificationScope): void =>
  topicsStorage.set(getScopeKey(topic), scope);
