/*
 * Keeps the sort order of one list in state and hands it, with its setter, to the components
 * inside through context.
 */
import { useMemo, useState, type ReactNode } from 'react';
import { useAdminKeySelector } from '@/core/admin/flags';
import { CommentsListContext } from './CommentsListContext';
import type { CommentsSortType } from '../state';

/** Around a list of comments, which each screen sorts by itself. */
export function CommentsListProvider({ children }: { children: ReactNode }) {
  const isSorted = useAdminKeySelector('isShowCommentsSort');
  const [chosen, setCommentsSortType] = useState<CommentsSortType>('most_popular');
  // The choice is kept while sorting isn't offered, and holds again once it is.
  const commentsSortType = isSorted ? chosen : 'most_recent';
  const value = useMemo(() => ({ commentsSortType, setCommentsSortType }), [commentsSortType]);
  return <CommentsListContext.Provider value={value}>{children}</CommentsListContext.Provider>;
}
