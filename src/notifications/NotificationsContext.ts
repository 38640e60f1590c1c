import { createContext } from 'react';
import type { NotificationInfo } from './records/types';

type NotificationsContextValue = {
  /** The inbox, newest first, and what of it came since the person last looked. */
  notifications: NotificationInfo[];
  notificationsNew: NotificationInfo[];
  /** The same for posts, which have no place in the inbox. */
  newsNotifications: NotificationInfo[];
  newsNotificationsNew: NotificationInfo[];
};

export const NotificationsContext = createContext<NotificationsContextValue>({
  notifications: [],
  notificationsNew: [],
  newsNotifications: [],
  newsNotificationsNew: [],
});
