/*
 * Holds the sort order of a list of comments and its setter, which `CommentsListProvider` supplies
 * to whatever is drawn inside it.
 */
import { createContext } from 'react';
import { absurdCreate } from '@/core/utils/placeholders';
import type { CommentsSortType } from '../state';

type CommentsSort = { commentsSortType: CommentsSortType; setCommentsSortType: (type: CommentsSortType) => void };

export const CommentsListContext = createContext<CommentsSort>({
  commentsSortType: 'most_popular',
  setCommentsSortType: absurdCreate('CommentsListProvider not initialize'),
});
