import * as v from 'valibot';
import { getStoredApiMode } from '../api/apiMode';
import { neededNumber, read } from '../schemas';
import { recordAt } from '../talk/authorship';
import { isAccountSignedIn, toQuery, userApiFetch, withBody } from './client';
import { askOwnId } from './comments';
import { outgoing } from './outbox';
import { beforeCall } from './owner';
import { awaitText } from './standing';
import { getPostSocial } from './postSocial';

const likeTargetFields = {
  target_type: v.picklist(['comment', 'chat_message', 'post']),
  target_id: v.string(),
  /** Where the document of a comment lies. */
  path: v.exactOptional(v.string()),
};
export type LikeTarget = { target_type: 'comment' | 'chat_message' | 'post'; target_id: string; path?: string };

const likeStatus = v.object({ like_count: neededNumber, liked: v.boolean() });
export type LikeStatus = v.InferOutput<typeof likeStatus>;

/** By another id a like would count for nobody. */
const toOwn = async ({ target_type, target_id, path }: LikeTarget): Promise<LikeTarget> => ({
  target_type,
  target_id: target_type === 'comment' ? await beforeCall(askOwnId(target_id, path)) : target_id,
});

const toStatus = (answer: unknown): LikeStatus | null => read(likeStatus, answer) ?? null;

export async function getLikeStatus(target: LikeTarget, signal?: AbortSignal): Promise<LikeStatus | null> {
  const mode = getStoredApiMode();
  const isPost = target.target_type === 'post' && isAccountSignedIn();
  const social = isPost ? await getPostSocial(target.target_id, mode) : undefined;
  return toStatus(social ?? (await userApiFetch(`/v2/likes/me${toQuery(await toOwn(target))}`, { signal }, mode)));
}

export const likeTarget = async (target: LikeTarget): Promise<LikeStatus | null> =>
  toStatus(await userApiFetch('/v2/likes', withBody('POST', target)));

export const unlikeTarget = async (target: LikeTarget): Promise<LikeStatus | null> =>
  toStatus(await userApiFetch(`/v2/likes${toQuery(target)}`, withBody('DELETE', target)));

export const setLikeTarget = (target: LikeTarget, liked: boolean): Promise<LikeStatus | null> =>
  liked ? likeTarget(target) : unlikeTarget(target);

export const ownLike = outgoing('like', {
  label: 'likes:mysql',
  params: v.object({
    ...likeTargetFields,
    liked: v.boolean(),
    document: v.exactOptional(v.string()),
    /** The service's own id of a comment, where that is known. */
    record: v.exactOptional(v.string()),
  }),
  subjectOf: ({ target_type, target_id }) => `like:${target_type}:${target_id}`,
  join: (_earlier, later) => later,
  async send({ liked, document, record, ...target }) {
    if (record) return setLikeTarget({ target_type: target.target_type, target_id: record }, liked);
    return setLikeTarget(await toOwn(target).catch((error: unknown) => awaitText(error, document)), liked);
  },
});

/**
 * Tells the service whether the user likes something; `other` is the write of the same to another store. The like of a
 * comment that the service is still to get waits for it, as long as its `document` is there.
 */
export const tellLike = (
  target: LikeTarget & { document?: string },
  liked: boolean,
  other?: Promise<unknown>,
): Promise<LikeStatus | null> => ownLike.beside(other, { ...target, liked, ...(target.path && recordAt(target.path)) });
