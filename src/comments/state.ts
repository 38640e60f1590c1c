import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import { getCommentsPath } from '@/services/paths';
import type { Comment, CommentsTarget } from '@/services/records';

export type CommentsSortType = 'most_popular' | 'most_recent' | 'my';

/** Short lists of replies read like a conversation: the oldest first. */
export type CommentsOrder = CommentsSortType | 'most_recent_compact';

/** `uid` names whose comments "my" are. */
export type CommentsListId = CommentsTarget & { order: CommentsOrder; source: string; uid?: string };

export type CommentsData = {
  /** In their order, without those that the viewer may not see. */
  comments: readonly Comment[];
  /** There are more than these. */
  hasMore: boolean;
  /** A first answer is still to come, or was asked for again. */
  loading: boolean;
  /** A store has told what the list holds, so that an empty one is known to be empty. */
  isKnown: boolean;
};

export const commentsListKey = ({ order, uid, ...list }: CommentsListId): string =>
  [getCommentsPath(list), order, order === 'my' ? uid : ''].join('-');

/** The same record for the same list. */
export const commentsList = keyedFamily(commentsListKey, (list: CommentsListId) => list);

/** The comments of each list, for every view that shows it. */
export const commentsState = keyedFamily(commentsListKey, (_list: CommentsListId) =>
  atom<CommentsData>({ comments: [], hasMore: false, loading: true, isKnown: false }),
);
