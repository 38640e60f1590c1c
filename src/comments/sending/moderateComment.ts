import { adminKeySelector } from '@/core/admin/flags';
import { serviceNow } from '@/core/serviceTime';
import { store } from '@/core/store';
import { second } from '@/core/times';
import { timeout } from '@/core/utils/timeout';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { updateDoc } from '@/platform/documents';
import { getCommentDoc } from '@/services/paths';
import type { Comment, CommentsTarget } from '@/services/records';
import { isDocumentId } from '@/services/talk/ids';
import { commentStatus, writeUserData } from '@/services/userData';
import { changedVisible } from '../thread/useCurrentComment';
import { liveCommentsOf } from '../thread/liveComments';

/** A comment in the list that shows it. */
export type CommentPlace = Pick<Comment, 'id' | 'uid' | 'parents'> & Omit<CommentsTarget, 'parents'>;

/** Hides or deletes a comment in both stores; false when that failed. Only administrators can. */
export async function moderateComment(comment: CommentPlace, action: 'hide' | 'delete'): Promise<boolean> {
  if (!store.get(adminKeySelector('isAdmin'))) return false;
  const { id, uid: author } = comment;
  const document = isDocumentId(id) ? getCommentDoc({ ...comment, id }) : undefined;
  const isInDocuments = document !== undefined && shouldWriteFirebase(getWriteMode('comments'));
  const status = action === 'hide' ? 'invisible' : 'deleted';
  const told = { id, status, author, ...(document && { document: document.path }) } as const;
  const { ok } = await writeUserData('comments', {
    // A deleted one stays, so that nobody else can write under its id, and get its answers.
    toFirebase: document && (() => updateDoc(document, { visible: status })),
    toMysql: () =>
      Promise.race([commentStatus.keep({ ...told, ...(isInDocuments && { at: serviceNow() }) }), timeout(second)]),
  });
  if (!ok) return false;
  store.set(changedVisible(comment), status);
  for (const live of liveCommentsOf(comment)) void live.refresh();
  return true;
}
