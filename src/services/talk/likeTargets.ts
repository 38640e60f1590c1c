/*
 * Turns an item's collection and ids into the address of its likes at the user-data service, with
 * the write domain they belong to.
 */
import type { WriteDomain } from '@/core/writeMode';
import { getCommentPath } from '../paths';
import type { LikeTarget } from '../userData/likes';
import { isDocumentId, isRemarkId } from './ids';

export type LikeApiTarget = { domain: Extract<WriteDomain, 'comments' | 'chat'>; target: LikeTarget };

/** `id` is the list that it is in. */
type LikedItem = { collection: string; id: string; idLike: string };

const COMMENTS = ['comments', 'commentsReply', 'newsComments', 'newsCommentsReply'];

/** Where the user-data service keeps the likes of something; null when it can't. */
export function likeApiTarget({ collection, id, idLike }: LikedItem): LikeApiTarget | null {
  // Stands before the id check below, so a post's id only has to be non-empty here.
  if (collection === 'news' && idLike) {
    return { domain: 'comments', target: { target_type: 'post', target_id: idLike } };
  }
  if (!isRemarkId(idLike)) return null;
  if (COMMENTS.includes(collection)) {
    // An id in the service's UUID form fails `isDocumentId`, so such a comment is sent without
    // `path`; other ids carry their document's place along.
    const path = isDocumentId(idLike) && getCommentPath({ collection, idCollection: id, id: idLike });
    return { domain: 'comments', target: { target_type: 'comment', target_id: idLike, ...(path && { path }) } };
  }
  if (collection === 'chat') return { domain: 'chat', target: { target_type: 'chat_message', target_id: idLike } };
  return null;
}
