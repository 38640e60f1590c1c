import { chatCalls } from '@/chat/chatCalls';
import { pollVote } from '@/news/pollVote';
import { pushTokenRenewal } from '@/notifications/pushToken';
import { topicAsShown } from '@/notifications/subscribeToTopic';
import { notificationChoices } from '@/notifications/syncNotificationPreferences';
import { replyPreferences } from '@/notifications/syncReplyPreferences';
import { scorecardCalls } from '@/scorecards/scorecardCalls';
import { chatPost, chatStatus } from '@/services/userData/chat';
import { commentPost, commentStatus } from '@/services/userData/comments';
import { deviceFollow } from '@/services/userData/deviceChoices';
import { deviceRecord, deviceRemoval } from '@/services/userData/devices';
import { ownLike } from '@/services/userData/likes';
import { fanStar } from '@/services/userData/records';
import { surveyAnswers } from '@/services/userData/surveys';
import { arrivedPhoto } from './profile/arrivedPhoto';
import { profileChange } from './profile/profileChange';

/** Every kind of call that `outgoing` makes, by its name, and where it is made. */
export const keptCalls = {
  'arrived photo': () => arrivedPhoto,
  'profile change': () => profileChange,
  'push token renewal': () => pushTokenRenewal,
  'push topic': () => topicAsShown,
  'notification choices': () => notificationChoices,
  'reply preferences': () => replyPreferences,
  'chat message': () => chatPost,
  'chat status': () => chatStatus,
  comment: () => commentPost,
  'comment status': () => commentStatus,
  follow: () => deviceFollow,
  device: () => deviceRecord,
  'device removal': () => deviceRemoval,
  like: () => ownLike,
  'fan star': () => fanStar,
  survey: () => surveyAnswers,
  ...chatCalls,
  vote: () => pollVote,
  ...scorecardCalls,
};

// What an earlier run kept goes out from the start on: a module runs when something of it is first used.
for (const getCall of Object.values(keptCalls)) getCall();
