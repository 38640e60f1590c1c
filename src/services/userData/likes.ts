/*
 * Reads and changes the likes of comments, chat messages and posts. `getLikeStatus` tries what
 * `getPostSocial` has for a post when an account is signed in, and otherwise asks for the one
 * target. Changes made with `tellLike` go through the outbox as `ownLike`, whose `send` first
 * settles which id the service takes and then likes or unlikes. Answers pass through `toStatus`,
 * which gives null for one that doesn't fit.
 */
import * as v from 'valibot';
import { getStoredApiMode } from '../api/apiMode';
import { neededNumber, read } from '../schemas';
import { remarkId, remarkPath, type RemarkPath } from '../talk/ids';
import { askService, isAccountSignedIn, toQuery, userApiSend, withBody } from './client';
import { askOwnId } from './comments';
import { outgoing } from './outbox';
import { beforeCall } from './owner';
import { awaitRemark } from './standing';
import { getPostSocial } from './postSocial';

const liked = v.variant('target_type', [
  v.object({
    target_type: v.literal('comment'),
    target_id: remarkId,
    /** Where its document lies. */
    path: v.exactOptional(remarkPath),
  }),
  v.object({ target_type: v.literal('chat_message'), target_id: remarkId }),
  v.object({ target_type: v.literal('post'), target_id: v.string() }),
]);
export type LikeTarget = v.InferOutput<typeof liked>;
/** As the service takes it: a comment by its own id, for by another one a like would count for nobody. */
type OwnTarget = { target_type: LikeTarget['target_type']; target_id: string };

const likeStatus = v.object({ like_count: neededNumber, liked: v.boolean() });
export type LikeStatus = v.InferOutput<typeof likeStatus>;

/**
 * `getLikeStatus` returns this very object, so a caller that wrote to it would change later
 * answers too.
 */
const NOBODY: LikeStatus = { like_count: 0, liked: false };

/**
 * Only a comment needs the lookup; the other targets keep the id they came with. `path` stays out
 * of the result, which goes into queries and bodies as it is.
 */
const toOwn = async (target: LikeTarget): Promise<OwnTarget> => ({
  target_type: target.target_type,
  target_id:
    target.target_type === 'comment' ? await beforeCall(askOwnId(target.target_id, target.path)) : target.target_id,
});

const toStatus = (answer: unknown): LikeStatus | null => read(likeStatus, answer) ?? null;

export async function getLikeStatus(target: LikeTarget, signal?: AbortSignal): Promise<LikeStatus | null> {
  // Read once, before anything is awaited, so that both reads below go to the same service even if
  // the stored mode changes in between.
  const mode = getStoredApiMode();
  const isPost = target.target_type === 'post' && isAccountSignedIn();
  const social = isPost ? await getPostSocial(target.target_id, mode) : undefined;
  if (social) return toStatus(social);
  const answer = await askService(`/v2/likes/me${toQuery(await toOwn(target))}`, 'required', { mode, signal });
  // A null `data` means no likes so far, whereas an answer that is missing or malformed gives
  // null: unknown, not zero.
  return answer?.data === null ? NOBODY : toStatus(answer?.data);
}

export const likeTarget = async (target: OwnTarget): Promise<LikeStatus | null> =>
  toStatus(await userApiSend('/v2/likes', withBody('POST', target)));

export const unlikeTarget = async (target: OwnTarget): Promise<LikeStatus | null> =>
  toStatus(await userApiSend(`/v2/likes${toQuery(target)}`, withBody('DELETE', target)));

export const setLikeTarget = (target: OwnTarget, isLiked: boolean): Promise<LikeStatus | null> =>
  isLiked ? likeTarget(target) : unlikeTarget(target);

export const ownLike = outgoing('like', {
  label: 'likes:mysql',
  params: v.intersect([liked, v.object({ liked: v.boolean(), document: v.exactOptional(remarkPath) })]),
  // A comment with a path is told apart by that path, so changes that name it by different ids
  // still share a subject; others go by their id, as in `like:post:42`.
  subjectOf: (target) =>
    `like:${target.target_type}:${(target.target_type === 'comment' && target.path) || target.target_id}`,
  join: (_earlier, later) => later,
  remarkOf: (target) => (target.target_type === 'comment' ? target.path : undefined),
  // A `record` is used as the target's id as it stands, which spares the lookup.
  async send({ liked: isLiked, document, ...target }, record) {
    if (record) return setLikeTarget({ target_type: target.target_type, target_id: record }, isLiked);
    // The catch covers the lookup alone: its error goes to `awaitRemark` together with `document`,
    // and without a target from there no like is sent. An error of `setLikeTarget` itself reaches
    // the outbox unchanged.
    return setLikeTarget(await toOwn(target).catch((error: unknown) => awaitRemark(error, document)), isLiked);
  },
});

/**
 * Tells the service whether the user likes something; `other` is the write of the same to another store. The like of a
 * comment that the service is still to get waits for it, as long as its `document` is there.
 */
export const tellLike = (
  target: LikeTarget & { document?: RemarkPath },
  liked: boolean,
  other?: Promise<unknown>,
): Promise<LikeStatus | null> => ownLike.beside(other, { ...target, liked });
