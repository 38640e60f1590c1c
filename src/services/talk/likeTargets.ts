import type { WriteDomain } from '@/core/writeMode';
import type { LikeTarget } from '../userData/likes';

export type LikeApiTarget = { domain: Extract<WriteDomain, 'comments' | 'chat'>; target: LikeTarget };

const COMMENTS = ['comments', 'commentsReply', 'newsComments', 'newsCommentsReply'];

/** Where the user-data service keeps the likes of something; null when it can't. */
export function likeApiTarget({ collection, idLike }: { collection: string; idLike: string }): LikeApiTarget | null {
  if (!idLike) return null;
  if (COMMENTS.includes(collection)) {
    return { domain: 'comments', target: { target_type: 'comment', target_id: idLike } };
  }
  if (collection === 'chat') return { domain: 'chat', target: { target_type: 'chat_message', target_id: idLike } };
  if (collection === 'news') return { domain: 'comments', target: { target_type: 'post', target_id: idLike } };
  return null;
}
