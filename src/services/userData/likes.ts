import * as v from 'valibot';
import { getStoredApiMode } from '../api/apiMode';
import { neededNumber, read } from '../schemas';
import { isAccountSignedIn, toQuery, userApiFetch, withBody } from './client';
import { outgoing } from './outbox';
import { getPostSocial } from './postSocial';

const likeTargetFields = {
  target_type: v.picklist(['comment', 'chat_message', 'post']),
  target_id: v.string(),
};
export type LikeTarget = { target_type: 'comment' | 'chat_message' | 'post'; target_id: string };

const likeStatus = v.object({ like_count: neededNumber, liked: v.boolean() });
export type LikeStatus = v.InferOutput<typeof likeStatus>;

const toStatus = (answer: unknown): LikeStatus | null => read(likeStatus, answer) ?? null;

export async function getLikeStatus(target: LikeTarget): Promise<LikeStatus | null> {
  const mode = getStoredApiMode();
  const isPost = target.target_type === 'post' && isAccountSignedIn();
  const social = isPost ? await getPostSocial(target.target_id, mode) : undefined;
  return toStatus(social ?? (await userApiFetch(`/v2/likes/me${toQuery(target)}`, {}, mode)));
}

export const likeTarget = async (target: LikeTarget): Promise<LikeStatus | null> =>
  toStatus(await userApiFetch('/v2/likes', withBody('POST', target)));

export const unlikeTarget = async (target: LikeTarget): Promise<LikeStatus | null> =>
  toStatus(await userApiFetch(`/v2/likes${toQuery(target)}`, withBody('DELETE', target)));

export const setLikeTarget = (target: LikeTarget, liked: boolean): Promise<LikeStatus | null> =>
  liked ? likeTarget(target) : unlikeTarget(target);

const ownLike = outgoing('like', {
  label: 'likes:mysql',
  params: v.object({ ...likeTargetFields, liked: v.boolean() }),
  subjectOf: ({ target_type, target_id }) => `like:${target_type}:${target_id}`,
  join: (_earlier, later) => later,
  send: ({ liked, ...target }) => setLikeTarget(target, liked),
});

/** Tells the service whether the user likes something; `other` is the write of the same to another store. */
export const tellLike = (target: LikeTarget, liked: boolean, other?: Promise<unknown>): Promise<LikeStatus | null> =>
  ownLike.beside(other, { ...target, liked });
