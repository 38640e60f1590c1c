import { getWriteMode, shouldWriteFirebase, shouldWriteMysql } from '@/core/writeMode';
import { isApiUuid } from '@/services/talk/ids';
import { type LikeApiTarget, likeApiTarget } from '@/services/talk/likeTargets';
import { likesOf, type OwnLike } from '../state';

const isOfComment = ({ collection }: OwnLike): boolean => collection !== 'chat' && collection !== 'news';

/** A comment of which the service has told nothing yet. */
export const isAwaited = ({ idLike, ...list }: OwnLike): boolean =>
  isOfComment({ idLike, ...list }) && !isApiUuid(idLike) && !likesOf(list).told.has(idLike);

/**
 * Where the likes of an item are kept: at the service, in the realtime database, or in both. Those of a comment are the
 * service's alone from when it has the comment.
 */
export function likeSides(like: OwnLike): { api: LikeApiTarget | null; hasNodes: boolean } {
  const api = likeApiTarget(like);
  if (!api) return { api, hasNodes: true };
  const mode = getWriteMode(api.domain);
  return {
    api: shouldWriteMysql(mode) ? api : null,
    hasNodes: isAwaited(like) || (shouldWriteFirebase(mode) && !isOfComment(like)),
  };
}
