import type { NewsRouteParams } from '@/news/feature';
import { navigationContainerRef } from '@/core/shared/navigation';
import type { AppRouteName } from '@/core/shared/routes';
import { toRecordKey } from '@/core/utils';
import { getImageData, IsNotificationEvent, IsNotificationNews } from '../records/conversions';
import type { NotificationPayload } from '../records/types';
import { getChatNotificationTarget, getCommentNotificationTarget, getReference } from './targets';

type Destination = {
  screen: AppRouteName | 'Chat';
  open: () => void;
  /** A press that comes twice opens it once. */
  isOnce: boolean;
};

const navigation = navigationContainerRef;

const once = (screen: Destination['screen'], open: () => void): Destination => ({ screen, open, isOnce: true });

/** The record that an id or uuid of the payload names, with what the payload tells of it. */
function getRecord(payload: NotificationPayload, id?: string, uuid?: string) {
  const key = toRecordKey({ id: getReference(id), uuid: getReference(uuid) });
  if (!key.id && !key.uuid) return undefined;
  const { title, description } = payload;
  return { ...key, title, description, image_data: getImageData(payload) };
}

function getTalk(payload: NotificationPayload): Destination | undefined {
  const comment = getCommentNotificationTarget(payload);
  if (comment) return once('NotificationComment', () => navigation.navigate('NotificationComment', comment));
  const chat = getChatNotificationTarget(payload);
  if (!chat) return undefined;
  return once('Chat', () =>
    navigation.navigate('BottomNavigator', { screen: 'Chat', params: { ...chat, openedAt: Date.now() } }),
  );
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
  const talk = getTalk(payload);
  if (talk) return talk;
  if (payload.eventId || payload.eventUUID) return getEvent(payload);
  if (IsNotificationNews(payload)) return getPost(payload, 'notifications');
  const screen = payload.notifications === 'true' ? 'Notifications' : 'UserSurveyNavigator';
  if (payload.notifications !== 'true' && payload.survey !== 'true') return undefined;
  return { screen, open: () => navigation.navigate(screen), isOnce: false };
}

/** Where an entry of the inbox leads: to the post when it names both a post and an event. */
export function getInboxDestination(payload: NotificationPayload): Destination | undefined {
  const talk = getTalk(payload);
  if (talk) return talk;
  if (IsNotificationNews(payload)) return getPost(payload, 'list');
  return IsNotificationEvent(payload) ? getEvent(payload) : undefined;
}
