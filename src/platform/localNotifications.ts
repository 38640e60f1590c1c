import * as standIn from './standIns/localNotifications';
import type { LocalNotificationsSdk } from './types/localNotifications';

export type * from './types/localNotifications';
export const { AndroidStyle, AndroidVisibility, EventType, localNotifications }: LocalNotificationsSdk = standIn;
export { NotificationSounds } from './standIns/localNotifications';
