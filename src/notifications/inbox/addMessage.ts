import { localNotifications } from '@/platform/localNotifications';
import { os } from '@/platform/os';
import { eventDetailToNotificationBase } from '../records/conversions';
import type { NotificationBase } from '../records/types';
import { getMessagesStorage, setMessagesStorage } from './messagesStorage';

/**
 * Keeps a notification in the inbox, once however often it comes; false when it brought nothing new. One whose text
 * the sender has changed keeps its place and the time at which it first came.
 */
export function addMessage(record: NotificationBase): boolean {
  const list = getMessagesStorage();
  const known = list.find(({ data }) => data.id === record.data.id);
  if (!known) {
    setMessagesStorage([record, ...list]);
    return true;
  }
  const { data, receivingTime } = known;
  const isShownAgain = record.data.isAlreadyDisplayed === 'true';
  if (isShownAgain || (data.title === record.data.title && data.description === record.data.description)) return false;
  setMessagesStorage(list.map((item) => (item === known ? { ...record, receivingTime } : item)));
  return true;
}

/** iOS may have shown some without telling the app. Android tells of all, and lists those without their data. */
export async function addDisplayNotifications(): Promise<void> {
  if (os !== 'ios') return;
  const displayed = await localNotifications.getDisplayedNotifications();
  for (const detail of displayed.toReversed()) {
    const record = eventDetailToNotificationBase(detail);
    if (record) addMessage(record);
  }
}
