import { adminKeySelector } from '@/core/admin/flags';
import { store } from '@/core/store';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { deleteDoc, updateDoc } from '@/platform/documents';
import { getCommentDoc } from '@/services/paths';
import type { Comment, CommentsTarget } from '@/services/records';
import {
  deleteComment,
  moderateComment as setCommentStatus,
  UserDataApiError,
  writeUserData,
  writtenOrKept,
} from '@/services/userData';
import { documentPlace, liveCommentsOf } from '../thread/liveComments';

/** A comment in the list that shows it. */
export type CommentPlace = Pick<Comment, 'id' | 'documentId'> & Omit<CommentsTarget, 'parents'>;

const ignoreMissing = (error: unknown): void => {
  if (!(error instanceof UserDataApiError && error.status === 404)) throw error;
};

/** Hides or deletes a comment in both stores; false when that failed. Only administrators can. */
export async function moderateComment(comment: CommentPlace, action: 'hide' | 'delete'): Promise<boolean> {
  if (!store.get(adminKeySelector('isAdmin'))) return false;
  const { id, documentId = id } = comment;
  const document = getCommentDoc({ ...documentPlace(comment), id: documentId });
  // Many a comment is in one store only.
  const write = () => (action === 'hide' ? updateDoc(document, { visible: 'invisible' }) : deleteDoc(document));
  const hasDocument = shouldWriteFirebase(getWriteMode('comments'));
  const isWritten =
    hasDocument &&
    (await writtenOrKept(write()).then(
      () => true,
      () => false,
    ));
  const { mysql } = await writeUserData('comments', {
    toMysql: () => (action === 'hide' ? setCommentStatus(id, 'invisible') : deleteComment(id)).catch(ignoreMissing),
  });
  const isDone = mysql === 'skipped' ? isWritten : mysql === 'ok';
  if (isDone) for (const live of liveCommentsOf(comment)) void live.refresh();
  return isDone;
}
