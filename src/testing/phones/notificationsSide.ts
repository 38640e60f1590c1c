import { DeviceEventEmitter, Platform } from 'react-native';

type Notification = { id: string; title?: string; body?: string };

type Message = { messageId: string; data: Record<string, string> };

/**
 * The message that opened the app. Android names it at each start that takes up what was open then, because it reads it
 * from the activity's intent (ReactNativeFirebaseMessagingModule.java, Notifee.java).
 */
export const opening = { message: null as Message | null };

/** Presses a notification while the app runs. */
export const pressMessage = (message: Message) =>
  DeviceEventEmitter.emit('rnfb_messaging_notification_opened', message);

const SIGNS: Record<string, string> = { '&lt;': '<', '&gt;': '>', '&amp;': '&' };

/** What Android makes of HTML. */
const fromHtml = (html = ''): string =>
  html
    .replace(/\s+/g, ' ')
    .replace(/<br>/g, '\n')
    .replace(/<[^>]*>/g, '')
    .replace(/&(lt|gt|amp);/g, (code) => SIGNS[code]!);

const shown: Notification[] = [];

/** The texts that the person reads. */
export const readNotifications = () =>
  shown.map(({ title = '', body = '' }) =>
    Platform.OS === 'android' ? [fromHtml(title), fromHtml(body)] : [title, body],
  );

/** Texts are read as HTML, and told as they came (notify-kit: NotificationManager.java). */
export const notificationMethods = {
  async displayNotification(notification: Notification) {
    shown.push(notification);
  },
  getDisplayedNotifications: async () => shown.map((notification) => ({ id: notification.id, notification })),
};
