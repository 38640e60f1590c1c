import type { CommentsTarget } from '@/services/records';

export type CommentsSortType = 'most_popular' | 'most_recent' | 'my';

/** `uid` names whose comments "my" are. */
export type CommentsListId = CommentsTarget & { order: CommentsSortType; source: string; uid?: string };
