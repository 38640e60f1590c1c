import type { DisplayedNotification, LocalNotification } from '@/platform/localNotifications';
import type { ImageData } from '@/services/records';

/** What the sender wrote into a push message: texts by name. */
export type NotificationPayload = { [field: string]: string | undefined };

/** A notification as the app keeps it. */
export type NotificationBase = {
  data: NotificationPayload & { id: string; title: string };
  /** When this device first got it. */
  receivingTime: number;
};

/** The form in which the system shows it. */
export type NotificationDisplay = LocalNotification;

/** The form in which the system tells of one that it shows. */
export type NotificationDetail = Partial<DisplayedNotification>;

/** An entry of the inbox. */
export type NotificationInfo = {
  id: string;
  title: string;
  description: string;
  receivingTime: number;
  image?: string;
  image_data?: ImageData;
  event?: string;
  eventId?: string;
  eventUUID?: string;
  news?: string;
  newsId?: string;
  newsUUID?: string;
  source: NotificationBase;
};
