import { createKeyValueStore } from '@/platform/keyValue';
import { readPayload } from '../records/conversions';
import type { NotificationBase } from '../records/types';

export const MessagesStorage = createKeyValueStore('remote_messages');

const MESSAGES_KEY = 'remote_messages';
const LAST_TIME_KEY = 'last_time_notifications';
const MOST_MESSAGES = 200;

/** "news" for notifications of posts, empty for all others. */
export type InboxScope = '' | 'news';

export const setMessagesStorage = (list: readonly NotificationBase[]): void =>
  MessagesStorage.set(MESSAGES_KEY, JSON.stringify(list.slice(0, MOST_MESSAGES)));

function readMessage(value: unknown): NotificationBase[] {
  const { data, receivingTime = 0 } = (value ?? {}) as Partial<NotificationBase>;
  const { id = '', title, ...payload } = readPayload(data);
  return title ? [{ data: { ...payload, id, title }, receivingTime }] : [];
}

/** What this device got, newest first. */
export function getMessagesStorage(): NotificationBase[] {
  const text = MessagesStorage.getString(MESSAGES_KEY);
  if (!text) return [];
  try {
    const list: unknown = JSON.parse(text);
    return Array.isArray(list) ? list.flatMap(readMessage) : [];
  } catch {
    setMessagesStorage([]);
    return [];
  }
}

/** Calls the listener with the new list on every change, also on those made in the background. */
export const messagesStorageUpdated = (listener: (list: NotificationBase[]) => void): { remove(): void } =>
  MessagesStorage.addOnValueChangedListener((key) => {
    if (key === MESSAGES_KEY) listener(getMessagesStorage());
  });

const getLastTimeKey = (scope: InboxScope): string => (scope ? `${LAST_TIME_KEY}_${scope}` : LAST_TIME_KEY);

export const setLastTimeMessagesStorage = (scope: InboxScope, date: Date): void =>
  MessagesStorage.set(getLastTimeKey(scope), date.toISOString());

/** When the scope was last looked at; the epoch when it never was. */
export const getLastTimeMessagesStorage = (scope: InboxScope): Date =>
  new Date(MessagesStorage.getString(getLastTimeKey(scope)) ?? 0);
