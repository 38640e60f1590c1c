import { navigationContainerRef as navigation } from '@/core/shared/navigation';
import type { AppRouteName } from '@/core/shared/routes';
import type { NotificationPayload } from '../records/types';
import type { PUSH_TYPES } from './pushTypes';
import { getChatNotificationTarget, getCommentNotificationTarget } from './targets';

export type Destination = {
  screen: AppRouteName | 'Chat';
  open: () => void;
  /** A press that comes twice opens it once. */
  isOnce: boolean;
};

export const once = (screen: Destination['screen'], open: () => void): Destination => ({ screen, open, isOnce: true });

/** What the app has to know of the push messages of one `type`. */
type PushKind = {
  /** Its texts quote a fan: they are no markdown, and leave the phone with the account that they were meant for. */
  isFromFan: boolean;
  /** Where a press leads, also in the inbox; nothing when the message doesn't say so. */
  getDestination: (payload: NotificationPayload) => Destination | undefined;
};

const aboutComment: PushKind = {
  isFromFan: true,
  getDestination(payload) {
    const target = getCommentNotificationTarget(payload);
    return target && once('NotificationComment', () => navigation.navigate('NotificationComment', target));
  },
};

const aboutMessage: PushKind = {
  isFromFan: true,
  getDestination(payload) {
    const target = getChatNotificationTarget(payload);
    const open = () =>
      navigation.navigate('BottomNavigator', { screen: 'Chat', params: { ...target, openedAt: Date.now() } });
    return target && once('Chat', open);
  },
};

/** Those without a `type` are the product's own, and lead to what they name. */
const kinds: Record<keyof typeof PUSH_TYPES, PushKind> = {
  comment_like: aboutComment,
  comment_reply: aboutComment,
  chat_like: aboutMessage,
  chat_reply: aboutMessage,
};

export const kindOf = ({ type = '' }: NotificationPayload): PushKind | undefined =>
  Object.hasOwn(kinds, type) ? kinds[type as keyof typeof kinds] : undefined;
