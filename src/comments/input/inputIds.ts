import { getCommentsPath } from '@/services/paths';
import type { CommentsTarget } from '@/services/records';

/** Under this id a list itself takes what is typed, rather than one of its comments. */
export const getRootInputId = (list: Pick<CommentsTarget, 'collection' | 'idCollection'>): string =>
  `input${getCommentsPath(list)}`;

/** Under this one the comment does that a list of answers belongs to. */
export const getReplyInputId = (answers: CommentsTarget): string =>
  JSON.stringify([getCommentsPath(answers), ...answers.parents]);
