import { localNotifications } from '@/platform/localNotifications';
import { getMessagesStorage, setMessagesStorage } from './inbox/messagesStorage';
import { clearPendingNotificationPress } from './pendingPress';
import { eventDetailToNotificationBase, isFromFan } from './records/conversions';

/** Takes from this phone whatever others have told the person who leaves it: in the inbox, and as the system shows it. */
export async function removePersonalNotifications(): Promise<void> {
  setMessagesStorage(getMessagesStorage().filter(({ data }) => !isFromFan(data)));
  clearPendingNotificationPress();
  for (const shown of await localNotifications.getDisplayedNotifications()) {
    const record = eventDetailToNotificationBase(shown);
    if (shown.id && record && isFromFan(record.data)) await localNotifications.cancelNotification(shown.id);
  }
}
