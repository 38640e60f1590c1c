import { store } from '@/core/store';
import { localNotifications } from '@/platform/localNotifications';
import { os } from '@/platform/os';
import { getIdentifiedUser } from '@/services/userData/client';
import { pushTokenOwnerState } from '../pushToken';
import { eventDetailToNotificationBase, isFromFan } from '../records/conversions';
import type { NotificationBase } from '../records/types';
import { removePersonalNotifications } from '../removePersonalNotifications';
import { getMessagesStorage, setMessagesStorage } from './messagesStorage';

/** What others tell a fan was sent to the account that knows this phone, which may have left it. */
function isForHere({ data }: NotificationBase): boolean {
  const uid = getIdentifiedUser()?.uid;
  return !isFromFan(data) || (uid !== undefined && uid === (store.get(pushTokenOwnerState) ?? uid));
}

/**
 * Keeps a notification in the inbox, once however often it comes; false when it brought nothing new. One whose text
 * the sender has changed keeps its place and the time at which it first came.
 */
export function addMessage(record: NotificationBase): boolean {
  if (!isForHere(record)) {
    // It was meant for the one who left, and the system may have shown it by itself.
    if (store.get(pushTokenOwnerState) === '') removePersonalNotifications([record]).catch(() => {});
    return false;
  }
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
