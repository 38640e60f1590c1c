import type { CommentsTarget } from '@/services/records';

export type CommentsSortType = 'most_popular' | 'most_recent' | 'my';

/** Short lists of replies read like a conversation: the oldest first. */
export type CommentsOrder = CommentsSortType | 'most_recent_compact';

/** `uid` names whose comments "my" are. */
export type CommentsListId = CommentsTarget & { order: CommentsOrder; source: string; uid?: string };
