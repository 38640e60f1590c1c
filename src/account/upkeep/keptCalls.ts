// What an earlier run kept for the user-data service is sent by these, so they are there from the start on.
import '../profile/arrivedPhoto';
import '@/notifications/pushToken';
import '@/notifications/subscribeToTopic';
import '@/notifications/syncNotificationPreferences';
import '@/notifications/syncReplyPreferences';
import '@/services/userData/chat';
import '@/services/userData/comments';
import '@/services/userData/deviceChoices';
import '@/services/userData/devices';
import '@/services/userData/likes';
import '@/services/userData/records';
import '@/services/userData/surveys';
