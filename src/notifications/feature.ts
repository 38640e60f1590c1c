import type { Feature } from '@/components/screens/feature';
import { plainScreen } from '@/components/screens/plainScreen';

export type NotificationsScreens = { Notifications: undefined; NotificationsRequest: undefined };

export const notifications: Feature<NotificationsScreens> = {
  routes: {
    Notifications: { screen: plainScreen('notifications.title') },
    NotificationsRequest: { screen: plainScreen('notifications.title'), options: { animation: 'slide_from_bottom' } },
  },
  tabs: {},
};
