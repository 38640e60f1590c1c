import { logLine } from '@/core/crashLog';
import { EventType, localNotifications, type EventDetail } from '@/platform/localNotifications';
import { getMessaging, setBackgroundMessageHandler } from '@/platform/messaging';
import { eventDetailToNotificationBase, remoteMessageToNotificationBase } from '../records/conversions';
import type { NotificationBase } from '../records/types';
import { createAsyncEmitter } from './createAsyncEmitter';
import { CreateNotifications, type CreateOptions } from './createNotification';

const pressed = createAsyncEmitter<EventDetail>();

/** Notifications that were pressed while the app was not in front. */
export const subscribeBackgroundPress = pressed.subscribe;

const keep = async (record: NotificationBase | undefined, options?: CreateOptions) =>
  record && CreateNotifications.create(record, options);

/**
 * What comes while the app isn't in front, or doesn't even run. The system waits for both handlers; there can be one of
 * each, for the whole run.
 */
export function handleInBackground(): void {
  setBackgroundMessageHandler(getMessaging(), async (message) => {
    const record = remoteMessageToNotificationBase(message);
    logLine(`firebase notificationBase ${record?.data.id} ${message.messageId} ${message.notification?.title}`);
    // The system has shown a message that brings a notification.
    await keep(record, message.notification && { display: false });
  });
  localNotifications.onBackgroundEvent(async ({ type, detail }) => {
    if (type === EventType.PRESS) await pressed.emit(detail);
    if (type === EventType.DELIVERED) await keep(eventDetailToNotificationBase(detail));
  });
}
