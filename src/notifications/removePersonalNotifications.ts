import { localNotifications } from '@/platform/localNotifications';
import { getMessagesStorage, setMessagesStorage } from './inbox/messagesStorage';
import { clearPendingNotificationPress } from './pendingPress';
import { eventDetailToNotificationBase, isFromFan } from './records/conversions';

/** Takes from this phone whatever others have told the person who leaves it: in the inbox, and as the system shows it. */
export async function removePersonalNotifications(): Promise<void> {
  const messages = getMessagesStorage();
  const personal = messages.filter(({ data }) => isFromFan(data));
  setMessagesStorage(messages.filter((message) => !personal.includes(message)));
  clearPendingNotificationPress();
  // Android shows them under their own ids and lists them without their data, iOS the other way round.
  const ids = new Set<string | undefined>(personal.map(({ data }) => data.id));
  for (const shown of await localNotifications.getDisplayedNotifications()) {
    const isPersonal = ids.has(shown.id) || isFromFan(eventDetailToNotificationBase(shown)?.data ?? {});
    if (shown.id && isPersonal) await localNotifications.cancelNotification(shown.id);
  }
}
