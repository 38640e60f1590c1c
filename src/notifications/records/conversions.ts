import * as v from 'valibot';
import { serviceNow } from '@/core/serviceTime';
import { markdownToText } from '@/core/utils';
import type { RemoteMessage } from '@/platform/messaging';
import { AndroidStyle } from '@/platform/localNotifications';
import type { ImageData } from '@/services/records';
import { neededMap, neededNumber, neededText, read, text } from '@/services/schemas';
import { palette } from '@/theme/palette';
import { CHANNEL_BOXING } from '../androidChannel';
import { notificationNavLog } from '../notificationNavLog';
import { kindOf } from '../routing/kinds';
import type {
  NotificationBase,
  NotificationDetail,
  NotificationDisplay,
  NotificationInfo,
  NotificationPayload,
} from './types';

type Kinds = { readonly [field: string]: unknown };

/** A message's own id, as the push service makes them, has one colon. */
export const IsFirebaseNotification = ({ id }: NotificationPayload): boolean => id?.split(':').length === 2;

export const IsNotificationEvent = (payload?: Kinds): boolean =>
  Boolean(payload && (payload.ids || payload.eventId || payload.eventUUID));

export const IsNotificationNews = (payload?: Kinds): boolean =>
  Boolean(payload && (payload.newsId || payload.newsUUID));

const sentFields = neededMap(
  v.pipe(
    neededText,
    v.check((value) => value.trim() !== ''),
  ),
);

/** The texts of a payload, as it came or was kept; blank ones count as missing. */
export const readPayload = (data: unknown): NotificationPayload => read(sentFields, data) ?? {};

/** Whether its texts quote somebody: their words are no markdown. */
export const isFromFan = (payload: NotificationPayload): boolean => kindOf(payload)?.isFromFan ?? false;

/** What a reader sees of one of a payload's texts. */
export const toPlainText = (payload: NotificationPayload, text = ''): string =>
  isFromFan(payload) ? text : markdownToText(text);

/** A push message as the app keeps it; nothing when it has no data, id or title. */
export function remoteMessageToNotificationBase({
  messageId,
  data,
  notification,
}: RemoteMessage): NotificationBase | undefined {
  const drop = (reason: string, details: object): undefined =>
    void notificationNavLog(`convert:remoteMessage:${reason}`, details);
  if (!data) return drop('no-data', { messageId, title: notification?.title });
  const payload = readPayload(data);
  const id = payload.id || messageId;
  if (!id) return drop('no-id', {});
  const title = notification?.title || payload.title;
  if (!title) return drop('no-title', { id });
  const description = notification?.body || payload.description;
  return { data: { ...payload, id, sourceId: messageId, title, description }, receivingTime: serviceNow() };
}

/** The same for a notification that the system shows, or tells something of; nothing for the app's own without data. */
export function eventDetailToNotificationBase({ notification }: NotificationDetail): NotificationBase | undefined {
  if (!notification?.data || !(notification.remote || Object.keys(notification.data).length)) return undefined;
  const payload = readPayload(notification.data);
  const id = payload.id || notification.remote?.messageId || notification.id;
  const title = notification.title || payload.title;
  if (!id || !title) return undefined;
  const description = notification.body || payload.description || '';
  return { data: { ...payload, id, sourceId: notification.id, title, description }, receivingTime: serviceNow() };
}

/** The same notification under the same id replaces what is shown of it. */
export function notificationBaseToNotificationDisplay({ data }: NotificationBase): NotificationDisplay {
  const picture = data.image || data.imageUrl;
  const body = toPlainText(data, data.description);
  const texts = Object.entries(data).filter((entry): entry is [string, string] => entry[1] !== undefined);
  return {
    id: data.id,
    title: toPlainText(data, data.title),
    body,
    data: { isAlreadyDisplayed: 'true', ...Object.fromEntries(texts), sourceId: data.sourceId ?? '' },
    android: {
      channelId: CHANNEL_BOXING,
      style: picture ? { type: AndroidStyle.BIGPICTURE, picture, summary: body } : undefined,
      groupSummary: true,
      smallIcon: 'notification_icon',
      pressAction: { id: 'default' },
      color: palette.primary[200],
      colorized: true,
    },
    ios: { attachments: picture ? [{ url: picture }] : [] },
  };
}

const size = v.fallback(neededNumber, 0);
const imageData = v.looseObject({ src: neededText, thumb_src: text, width: size, height: size });

/** The picture that the sender described; nothing when it can't be read. */
export function getImageData({ image_data: json }: NotificationPayload): ImageData | undefined {
  if (!json) return undefined;
  try {
    return read(imageData, JSON.parse(json));
  } catch {
    return undefined;
  }
}

export function notificationBaseToNotificationInfo(source: NotificationBase): NotificationInfo {
  const { data, receivingTime } = source;
  const { title, description = '', event, eventId, eventUUID, news, newsId, newsUUID } = data;
  return {
    id: data.id || `${title}_${receivingTime}`,
    title,
    description,
    receivingTime: new Date(receivingTime).getTime() || 0,
    image: data.image || data.imageUrl,
    image_data: getImageData(data),
    event,
    eventId,
    eventUUID,
    news,
    newsId,
    newsUUID,
    source,
  };
}
