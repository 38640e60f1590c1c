import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { doc, getDoc, getFirestore } from '@/platform/documents';
import { isAuthorKnown } from '@/services/talk/authorship';
import type { RemarkId, RemarkPath } from '@/services/talk/ids';
import { readVisible, type Visible } from '@/services/talk/visibility';
import { askOwnId, getCommentDetail } from '@/services/userData';

/**
 * Whether somebody has hidden or deleted a comment by now; fails when nobody can say. The service may have comments that
 * never had a document; one that was seen was deleted.
 */
export async function findVisible(id: RemarkId, path: RemarkPath | undefined): Promise<Visible> {
  const mode = getWriteMode('comments');
  if (shouldWriteFirebase(mode) && path) {
    const data = (await getDoc(doc(getFirestore(), path))).data();
    if (data) return readVisible(String(data.visible));
    if (mode === 'firebase' || isAuthorKnown(path)) return 'deleted';
  }
  // What the service has never told of may be on its way there.
  const comment = await getCommentDetail(await askOwnId(id, path));
  return comment ? readVisible(comment.status) : 'deleted';
}
