import { type ApiRequestOptions, getStoredApiMode, isAccountSignedIn, toQuery, userApiFetch, withBody } from './client';
import { changeInOrder } from './changeInOrder';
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

const change = (target: LikeTarget, options: ApiRequestOptions, query = ''): Promise<LikeStatus | null> =>
  changeInOrder(`${target.target_type}:${target.target_id}`, () => userApiFetch(`/v2/likes${query}`, options));

export const likeTarget = (target: LikeTarget): Promise<LikeStatus | null> => change(target, withBody('POST', target));

export const unlikeTarget = (target: LikeTarget): Promise<LikeStatus | null> =>
  change(target, withBody('DELETE', target), toQuery(target));

export const setLikeTarget = (target: LikeTarget, liked: boolean): Promise<LikeStatus | null> =>
  liked ? likeTarget(target) : unlikeTarget(target);
