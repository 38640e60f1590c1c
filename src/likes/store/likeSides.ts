import { getWriteMode, shouldWriteFirebase, shouldWriteMysql } from '@/core/writeMode';
import { type LikeApiTarget, likeApiTarget } from '@/services/talk/likeTargets';
import type { LikedItem } from '../state';

/** Likes of comments that the user-data service has are kept there alone. */
const isApiOnlyLike = (collection: string): boolean => collection !== 'chat' && collection !== 'news';

/** Where the likes of an item are kept: at the service, in the realtime database, or in both. */
export function likeSides({ collection, idLike }: Pick<LikedItem, 'collection' | 'idLike'>): {
  api: LikeApiTarget | null;
  hasNodes: boolean;
} {
  const api = likeApiTarget({ collection, idLike });
  if (!api) return { api, hasNodes: true };
  const mode = getWriteMode(api.domain);
  return {
    api: shouldWriteMysql(mode) ? api : null,
    hasNodes: shouldWriteFirebase(mode) && !isApiOnlyLike(collection),
  };
}
