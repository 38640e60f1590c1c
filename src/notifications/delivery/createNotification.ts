import { logLine } from '@/core/crashLog';
import { localNotifications } from '@/platform/localNotifications';
import { os } from '@/platform/os';
import { createChannelAndroid } from '../androidChannel';
import { addMessage } from '../inbox/addMessage';
import { IsFirebaseNotification, notificationBaseToNotificationDisplay } from '../records/conversions';
import type { NotificationBase } from '../records/types';

export type CreateOptions = {
  /** Whether the system shows it; iOS does that by itself. */
  display?: boolean;
  /** False shows it once more, though it was shown before. */
  checkNotificationByAlready?: boolean;
};

async function display(record: NotificationBase): Promise<void> {
  await createChannelAndroid();
  await localNotifications.displayNotification(notificationBaseToNotificationDisplay(record));
}

export const CreateNotifications = {
  /** Keeps a notification in the inbox and, on Android, shows it. */
  async create(record: NotificationBase, options: CreateOptions = {}): Promise<void> {
    const isPush = IsFirebaseNotification(record.data);
    const isNew = addMessage(record);
    if (isPush) logLine(`add firebaseNotification ${record.data.title}`);
    else logLine(`create notificationBase ${record.data.id}`);

    const isWanted = options.display ?? os === 'android';
    const isDue = options.checkNotificationByAlready === false || (isNew && record.data.isAlreadyDisplayed !== 'true');
    if (isWanted && isDue && !(isPush && os === 'ios')) await display(record);
  },
};
