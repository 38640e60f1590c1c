export { isAppleRelayEmail, requestMagicLink, consumeMagicLink, mergeAppAccount, syncAppAccount } from './accounts';
export {
  type ChatMessageBody,
  type ChatMessageStatus,
  chatPost,
  chatStatus,
  findChatMessage,
  upsertChatMessage,
  moderateChatMessage,
  listChatMessages,
  type ChatRoom,
  listChatRooms,
} from './chat';
export { getStoredApiMode } from '../api/apiMode';
export {
  type ApiAuthMode,
  type ApiEnvelope,
  type ApiListPage,
  apiRequest,
  getIdentifiedUser,
  getStoredLanguage,
  getStoredTheme,
  isAccountSignedIn,
  isNotFound,
  isSignedIn,
  toQuery,
  userApiFetch,
  userApiFetchList,
  UserDataApiError,
} from './client';
export {
  askOwnId,
  commentPost,
  commentStatus,
  countComments,
  createComment,
  getCommentDetail,
  learnAuthor,
  listComments,
} from './comments';
export {
  type NotificationPreference,
  getDevicePreferences,
  putDevicePreferences,
  listEventFollows,
  followEvent,
  unfollowEvent,
  listBoxerFollows,
  deviceFollow,
  followBoxer,
  unfollowBoxer,
} from './deviceChoices';
export {
  type DevicePayload,
  type DeviceRecord,
  devicePath,
  getDeviceBasePayload,
  deviceRecord,
  deviceRemoval,
  upsertDevice,
  deleteDevice,
  withDevice,
  withLocalSettings,
  upsertCurrentDevice,
  syncDeviceToMysql,
  syncDeviceTheme,
} from './devices';
export { recordFailure, recordFailureThrottled, tryApi } from './failures';
export {
  fetchMysqlOwnPublicProfile,
  fetchMysqlBoxerFanCount,
  fetchMysqlBoxerFanCountsBatch,
  type FanTop,
  fetchMysqlFanTop50,
} from './fans';
export {
  type LikeTarget,
  type LikeStatus,
  getLikeStatus,
  likeTarget,
  unlikeTarget,
  setLikeTarget,
  tellLike,
} from './likes';
export { dropOutgoingOf, outgoing } from './outbox';
export { createRetryIds } from './retryIds';
export { writeLike, writeVote } from './reactions';
export {
  type ScorecardDto,
  listScorecards,
  createScorecard,
  deleteScorecard,
  fanStar,
  recordNewsImpression,
  getNewsImpressionCount,
} from './records';
export {
  type ActiveSurvey,
  type ActiveSurveyQuestion,
  type SurveyAnswer,
  fetchActiveSurvey,
  surveyAnswers,
  submitSurvey,
  submitSurveyAnswers,
} from './surveys';
export { answerBeside, type WriteSideResult, type UserDataWriteResult, writtenOrKept, writeUserData } from './write';
