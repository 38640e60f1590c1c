import { linkedChatStatus } from './moderation/moderateMessage';

/** See `account/keptCalls`. */
export const chatCalls = {
  'linked chat status': () => linkedChatStatus,
};
