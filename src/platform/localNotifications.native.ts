import notifee, { AndroidStyle, AndroidVisibility, EventType } from 'react-native-notify-kit';
import { readingHtml } from './inner/htmlNotifications.native';
import { os } from './os';
import type { LocalNotificationsSdk, NotificationSounds as Sounds } from './types/localNotifications';

// Else a tapped push message would never reach the messaging service on iOS.
void notifee.setNotificationConfig({ ios: { handleRemoteNotifications: false } });

export type * from './types/localNotifications';
export { AndroidStyle, AndroidVisibility, EventType };
export const localNotifications: LocalNotificationsSdk['localNotifications'] =
  os === 'android' ? readingHtml(notifee) : notifee;

/** No package lists the device's sounds; the channel takes the system's own. */
export const NotificationSounds: Sounds = {
  getNotifications: async () => [],
  playSample: async () => {},
  stopSample: async () => {},
};
