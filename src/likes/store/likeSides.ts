import type { WatchedService } from '@/core/waiting';
import { getWriteMode, shouldWriteFirebase, shouldWriteMysql } from '@/core/writeMode';
import { getCommentPath } from '@/services/paths';
import { userDataService } from '@/services/serviceFetch';
import { recordOf } from '@/services/talk/authorship';
import { isDocumentId } from '@/services/talk/ids';
import { type LikeApiTarget, likeApiTarget } from '@/services/talk/likeTargets';
import { realtimeService } from '@/services/watched';
import type { OwnLike } from '../state';

const isOfComment = ({ collection }: OwnLike): boolean => collection !== 'chat' && collection !== 'news';

/** A comment of which the service has told nothing yet. */
export const isAwaited = (like: OwnLike): boolean => {
  const { collection, id, idLike } = like;
  if (!isOfComment(like) || !isDocumentId(idLike)) return false;
  return !recordOf(getCommentPath({ collection, idCollection: id, id: idLike }));
};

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

/** Who has to answer for them: where both may know, the service comes first but needn't. */
export function serviceOfLikes(like: OwnLike): WatchedService {
  const api = likeApiTarget(like);
  return api && getWriteMode(api.domain) === 'mysql' ? userDataService : realtimeService;
}
