import { getStoredApiMode, isAccountSignedIn, toQuery, userApiFetch, withBody } from './client';
import { getPostSocial } from './postSocial';

export type LikeTarget = { target_type: 'comment' | 'chat_message' | 'post'; target_id: string };
export type LikeStatus = LikeTarget & { like_count: number; liked: boolean };

export async function getLikeStatus(target: LikeTarget): Promise<LikeStatus | null> {
  const mode = getStoredApiMode();
  const isPost = target.target_type === 'post' && isAccountSignedIn();
  const social = isPost ? await getPostSocial(target.target_id, mode) : undefined;
  if (social) return { ...target, like_count: social.like_count, liked: social.liked };
  return userApiFetch(`/v2/likes/me${toQuery(target)}`, {}, mode);
}

export const likeTarget = (target: LikeTarget): Promise<LikeStatus | null> =>
  userApiFetch('/v2/likes', withBody('POST', target));

export const unlikeTarget = (target: LikeTarget): Promise<LikeStatus | null> =>
  userApiFetch(`/v2/likes${toQuery(target)}`, withBody('DELETE', target));

export const setLikeTarget = (target: LikeTarget, liked: boolean): Promise<LikeStatus | null> =>
  liked ? likeTarget(target) : unlikeTarget(target);
