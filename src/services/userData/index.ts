export * from './accounts';
export * from './chat';
export {
  type ApiAuthMode,
  type ApiEnvelope,
  type ApiListPage,
  type ApiPagination,
  apiRequest,
  getIdentifiedUser,
  getStoredApiMode,
  getStoredLanguage,
  getStoredTheme,
  isAccountSignedIn,
  toQuery,
  userApiFetch,
  userApiFetchList,
  UserDataApiError,
} from './client';
export {
  type CommentsQuery,
  countComments,
  createComment,
  deleteComment,
  getCommentDetail,
  listComments,
  moderateComment,
  type NewComment,
} from './comments';
export * from './deviceChoices';
export * from './devices';
export * from './failures';
export * from './fans';
export * from './likes';
export * from './postInTheEnd';
export * from './retryIds';
export * from './reactions';
export * from './records';
export * from './surveys';
export * from './write';
