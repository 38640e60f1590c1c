import type { Comment } from '@/services/records';
import type { CommentsSortType } from '../state';

type Compare = (a: Comment, b: Comment) => number;

/** Those of one moment stand in one order for everybody, though their author may know them by another id. */
const byWords: Compare = (a, b) => (a.uid + a.comment < b.uid + b.comment ? 1 : -1);

const byNewest: Compare = (a, b) => b.created_at - a.created_at || byWords(a, b);

export const commentsSorted: Record<CommentsSortType, Compare> = {
  most_recent: byNewest,
  most_popular: (a, b) => (b.likes || 0) - (a.likes || 0) || byNewest(a, b),
  my: byNewest,
};

export const isVisibleComment = ({ visible }: Pick<Comment, 'visible'>): boolean => !visible || visible === 'visible';

/** Administrators see hidden comments too, so that they can judge them; deleted ones are gone for everybody. */
export const commentVisible = (comment: Pick<Comment, 'visible'>, isAdmin: boolean): boolean =>
  isVisibleComment(comment) || (isAdmin && comment.visible !== 'deleted');
