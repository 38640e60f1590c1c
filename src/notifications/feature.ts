/*
 * Describes the notifications feature to the app: its two screens, the provider of its data, its
 * background work and the badge for the news. The screens are imported when they are first needed,
 * whereas the delivery code is loaded at once, as `onEntry` needs it.
 */
import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import { createChannelAndroid } from './androidChannel';
import { handleInBackground } from './delivery/backgroundEvents';
import { NotificationsProvider } from './inbox/NotificationsProvider';
import { NotificationsBadge } from './NewsListBadge';
import { useNotificationsMove } from './routing/useNotificationsMove';
import { useFcmTokenManagement } from './token/useFcmTokenManagement';

type NotificationsScreens = { Notifications: undefined; NotificationsRequest: undefined };

/**
 * Draws nothing; it is a component only so that both hooks live as long as it is mounted.
 */
function Background(): null {
  useNotificationsMove();
  useFcmTokenManagement();
  return null;
}

export const notifications: Feature<NotificationsScreens> = {
  routes: {
    Notifications: {
      path: 'notifications',
      isWebPage: false,
      screen: lazyScreen(async () => (await import('./inbox/Notifications')).Notifications),
    },
    NotificationsRequest: {
      path: 'notificationsRequest',
      isWebPage: false,
      screen: lazyScreen(async () => (await import('./inbox/NotificationsRequest')).NotificationsRequest),
      options: { animation: 'slide_from_bottom' },
    },
  },
  tabs: {},
  // The handlers are registered synchronously, before the channel's asynchronous work, so a
  // message needn't wait for it. The caller gets the channel's promise.
  onEntry() {
    handleInBackground();
    // Messages that the system shows by itself need it, too.
    return createChannelAndroid();
  },
  Provider: NotificationsProvider,
  Background,
  news: { notificationsBadge: NotificationsBadge },
};
