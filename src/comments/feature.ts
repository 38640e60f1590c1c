/*
 * Describes what comments add to the app: three routes, no tabs, and a sheet for the news. The
 * screens and the sheet are reached through dynamic imports inside the lazy helpers, so their code
 * isn't imported along with this description. The parameter types stand here too, so a caller can
 * open a route without importing its screen.
 */
import type { Feature } from '@/components/screens/feature';
import { lazyPiece, lazyScreen } from '@/components/screens/lazyScreen';
import type { CommentCollection, CommentsTarget } from '@/services/records';
import type { ListId, RemarkId } from '@/services/talk/ids';
import type { CommentsReplyProps } from './screens/CommentsReply';

export type CommentsRouteParams = CommentsTarget & {
  collectionReply: CommentCollection;
  title: string;
  source: string;
  deep: number;
};

/** A comment that a notification is about. */
export type CommentNotificationTarget = {
  id: RemarkId;
  content?: { type: 'event' | 'post'; id: string; title?: string };
  /** Where its document lies; without it the user-data service knows the comment. */
  document?: { collection: CommentCollection; idCollection: ListId };
};

/**
 * The keys are the route names used in `comments` below, so a new route needs an entry in both
 * places.
 */
export type CommentsScreens = {
  Comments: CommentsRouteParams;
  CommentsReply: CommentsReplyProps;
  NotificationComment: CommentNotificationTarget;
};

export const comments: Feature<CommentsScreens> = {
  routes: {
    Comments: { screen: lazyScreen(async () => (await import('./screens/CommentsScreen')).CommentsScreen) },
    CommentsReply: {
      screen: lazyScreen(async () => (await import('./screens/CommentsReplyScreen')).CommentsReplyScreen),
    },
    NotificationComment: {
      screen: lazyScreen(async () => (await import('./notified/NotificationCommentScreen')).NotificationCommentScreen),
    },
  },
  tabs: {},
  news: {
    commentsSheet: lazyPiece(async () => (await import('./sheet/CommentsBottomSheetNew')).CommentsBottomSheetNew),
  },
};
