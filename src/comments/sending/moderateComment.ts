import { adminKeySelector } from '@/core/admin/flags';
import { serviceNow } from '@/core/serviceTime';
import { store } from '@/core/store';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { deleteDoc, updateDoc } from '@/platform/documents';
import { getCommentDoc } from '@/services/paths';
import type { Comment, CommentsTarget } from '@/services/records';
import { recordAt } from '@/services/talk/authorship';
import { commentStatus, writeUserData, writtenOrKept } from '@/services/userData';
import { liveCommentsOf } from '../thread/liveComments';

/** A comment in the list that shows it. */
export type CommentPlace = Pick<Comment, 'id' | 'uid'> & Omit<CommentsTarget, 'parents'>;

/** Hides or deletes a comment in both stores; false when that failed. Only administrators can. */
export async function moderateComment(comment: CommentPlace, action: 'hide' | 'delete'): Promise<boolean> {
  if (!store.get(adminKeySelector('isAdmin'))) return false;
  const { id, uid } = comment;
  const document = getCommentDoc(comment);
  const write = () => (action === 'hide' ? updateDoc(document, { visible: 'invisible' }) : deleteDoc(document));
  const inDocuments = shouldWriteFirebase(getWriteMode('comments')) ? writtenOrKept(write()) : undefined;
  const status = action === 'hide' ? 'invisible' : 'deleted';
  const { ok } = await writeUserData('comments', {
    toFirebase: inDocuments && (() => inDocuments),
    toMysql: () =>
      commentStatus.beside(inDocuments, {
        id,
        status,
        document: document.path,
        author: uid,
        ...recordAt(document.path),
        ...(inDocuments && { at: serviceNow() }),
      }),
  });
  if (ok) for (const live of liveCommentsOf(comment)) void live.refresh();
  return ok;
}
