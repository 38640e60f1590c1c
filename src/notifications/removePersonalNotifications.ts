import { localNotifications } from '@/platform/localNotifications';
import { getMessagesStorage, setMessagesStorage } from './inbox/messagesStorage';
import { clearPendingNotificationPress } from './pendingPress';
import { eventDetailToNotificationBase, isFromFan } from './records/conversions';
import type { NotificationBase } from './records/types';

const textOf = (title = '', body = ''): string => JSON.stringify([title, body]);

/**
 * Takes from this phone whatever others have told the person who leaves it: in the inbox, and as the system shows it.
 * `late` came after that, and isn't in the inbox.
 */
export async function removePersonalNotifications(late: NotificationBase[] = []): Promise<void> {
  const messages = getMessagesStorage();
  const kept = messages.filter(({ data }) => isFromFan(data));
  if (kept.length) setMessagesStorage(messages.filter((message) => !kept.includes(message)));
  const personal = [...kept, ...late];
  clearPendingNotificationPress();
  // Android shows them under their own ids and lists them without their data, iOS the other way round. Of those that
  // Android showed by itself, only the texts are known.
  const ids = new Set<string | undefined>(personal.map(({ data }) => data.id));
  const texts = new Set(personal.map(({ data }) => textOf(data.title, data.description)));
  for (const { id, notification } of await localNotifications.getDisplayedNotifications()) {
    const tag = notification.android?.tag;
    const isPersonal = tag
      ? texts.has(textOf(notification.title, notification.body))
      : ids.has(id) || isFromFan(eventDetailToNotificationBase({ notification })?.data ?? {});
    if (id && isPersonal) await localNotifications.cancelNotification(id, tag);
  }
}
