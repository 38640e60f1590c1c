import type { NewsRouteParams } from '@/news/feature';
import { navigationContainerRef as navigation } from '@/core/shared/navigation';
import { toRecordKey } from '@/core/utils';
import { getImageData, IsNotificationEvent, IsNotificationNews } from '../records/conversions';
import type { NotificationPayload } from '../records/types';
import { type Destination, kindOf, once } from './kinds';
import { getReference } from './targets';

/** The record that an id or uuid of the payload names, with what the payload tells of it. */
function getRecord(payload: NotificationPayload, id?: string, uuid?: string) {
  const key = toRecordKey({ id: getReference(id), uuid: getReference(uuid) });
  if (!key.id && !key.uuid) return undefined;
  const { title, description } = payload;
  return { ...key, title, description, image_data: getImageData(payload) };
}

function getEvent(payload: NotificationPayload): Destination | undefined {
  const event = getRecord(payload, payload.eventId, payload.eventUUID);
  return event && once('Fight', () => navigation.navigate('Fight', event));
}

function getPost(payload: NotificationPayload, from: NewsRouteParams['from']): Destination | undefined {
  const attributes = getRecord(payload, payload.newsId, payload.newsUUID);
  return attributes && once('News', () => navigation.navigate('News', { attributes, from }));
}

/** Where the press of a notification leads; nothing when it leads nowhere. */
export function getPressDestination(payload: NotificationPayload): Destination | undefined {
  const own = kindOf(payload)?.getDestination(payload);
  if (own) return own;
  if (payload.eventId || payload.eventUUID) return getEvent(payload);
  if (IsNotificationNews(payload)) return getPost(payload, 'notifications');
  const screen = payload.notifications === 'true' ? 'Notifications' : 'UserSurveyNavigator';
  if (payload.notifications !== 'true' && payload.survey !== 'true') return undefined;
  return { screen, open: () => navigation.navigate(screen), isOnce: false };
}

/** Where an entry of the inbox leads: to the post when it names both a post and an event. */
export function getInboxDestination(payload: NotificationPayload): Destination | undefined {
  const own = kindOf(payload)?.getDestination(payload);
  if (own) return own;
  if (IsNotificationNews(payload)) return getPost(payload, 'list');
  return IsNotificationEvent(payload) ? getEvent(payload) : undefined;
}
