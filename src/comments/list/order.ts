/*
 * Decides in which order comments stand and which of them are shown. The comparators break no tie
 * of equal times, and a comment without a `visible` value counts as visible.
 */
import type { Comment } from '@/services/records';
import type { CommentsOrder } from '../state';

type Compare = (a: Comment, b: Comment) => number;

const byNewest: Compare = (a, b) => b.created_at - a.created_at;

export const commentsSorted: Record<CommentsOrder, Compare> = {
  most_recent: byNewest,
  most_recent_compact: (a, b) => a.created_at - b.created_at,
  // Missing likes count as 0; with equal likes, say 3 and 3, the newer comment comes first.
  most_popular: (a, b) => (b.likes || 0) - (a.likes || 0) || byNewest(a, b),
  my: byNewest,
};

export const isVisibleComment = ({ visible }: Pick<Comment, 'visible'>): boolean => !visible || visible === 'visible';

/** Administrators see hidden comments too, so that they can judge them. */
export const commentVisible = (comment: Pick<Comment, 'visible'>, isAdmin: boolean): boolean =>
  isAdmin || isVisibleComment(comment);
