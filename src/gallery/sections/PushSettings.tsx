/*
 * Offers the app's notification settings as a gallery section, unchanged.
 */
import { NotificationSettings } from '@/notifications/NotificationSettings';

export default NotificationSettings;
