import * as v from 'valibot';
import { getStoredApiMode } from '../api/apiMode';
import { pathSegment } from '../api/query';
import { neededNumber, read } from '../schemas';
import { commentDto, type CommentDto, commentsApiKey } from '../talk/comments';
import { isApiUuid } from '../talk/ids';
import { notifyCommentsPosted } from '../talk/postedSignals';
import {
  apiRequest,
  type ApiListPage,
  readPage,
  toQuery,
  UserDataApiError,
  userApiFetch,
  userApiFetchList,
  withBody,
} from './client';
import { outgoing } from './outbox';
import { getPostSocial } from './postSocial';
import { awaitArrival, awaitText, mustStand } from './standing';

type CommentsQuery = {
  target_type: 'event' | 'post';
  target_id: string;
  parent_id?: string | null;
  cursor?: string | null;
  limit?: number;
  sort?: 'newest';
};
const newComment = v.object({
  target_type: v.picklist(['event', 'post']),
  target_id: v.string(),
  body: v.string(),
  firestore_id: v.string(),
  as_brand: v.exactOptional(v.literal(true)),
  parent_id: v.exactOptional(v.string()),
});
type NewComment = v.InferOutput<typeof newComment>;

/** The service's own ids, by those of the documents. Nobody but its client needs them. */
const ownIds = new Map<string, string>();
const ownIdOf = (id: string): string => ownIds.get(id) ?? id;
const learnId = ({ id, firestore_id }: CommentDto): void => void (firestore_id && ownIds.set(firestore_id, id));

const commentPath = (id: string): string => `/v2/comments/${pathSegment(ownIdOf(id))}`;

export const createComment = (comment: NewComment): Promise<unknown> => {
  const { parent_id } = comment;
  return userApiFetch(
    '/v2/comments',
    withBody('POST', { ...comment, ...(parent_id && { parent_id: ownIdOf(parent_id) }) }),
  );
};

/** Posts a comment; by the id of its document the service knows one that it already has. */
export const commentPost = outgoing('comment', {
  label: 'comments:mysql',
  params: v.object({
    ...newComment.entries,
    /** Where its document lies, if it has one, and that of the comment it answers. */
    document: v.exactOptional(v.string()),
    answered: v.exactOptional(v.string()),
  }),
  subjectOf: (comment) => `comments:${commentsApiKey({ parent_id: null, ...comment })}`,
  async send({ document, answered, ...comment }) {
    await mustStand(document);
    const saved = await createComment(comment).catch((error: unknown) => awaitText(error, answered));
    if (!saved) throw new Error('Comment API did not save the comment');
    notifyCommentsPosted(commentsApiKey({ parent_id: null, ...comment }));
  },
});

/** What becomes of a comment. Many a one was never the service's. */
export const commentStatus = outgoing('comment status', {
  label: 'comments:mysql',
  params: v.object({
    id: v.string(),
    status: v.picklist(['invisible', 'deleted']),
    /** When it was said, where the documents may have the comment before the service. */
    at: v.exactOptional(v.number()),
  }),
  subjectOf: ({ id }) => `comment status:${id}`,
  join: (_earlier, later) => later,
  async send({ id, status, at }) {
    const change = status === 'deleted' ? { method: 'DELETE' } : withBody('PATCH', { status });
    try {
      await userApiFetch(commentPath(id), change).catch((error: unknown) => awaitArrival(error, at));
    } catch (error) {
      if (!(error instanceof UserDataApiError && error.status === 404)) throw error;
    }
  },
});

export async function listComments({ parent_id, ...query }: CommentsQuery): Promise<ApiListPage<CommentDto> | null> {
  const asked = toQuery({ ...query, parent_id: parent_id && ownIdOf(parent_id) });
  const page = readPage(commentDto, await userApiFetchList(`/v2/comments${asked}`, 'optional'));
  page?.data.forEach(learnId);
  return page;
}

/** Null when the answer holds no number. */
export async function countComments(
  target_type: 'event' | 'post',
  target_id: string,
  signal?: AbortSignal,
): Promise<number | null> {
  const mode = getStoredApiMode();
  const social = target_type === 'post' ? await getPostSocial(target_id, mode) : undefined;
  if (social) return social.comment_count;
  const path = `/v2/comments/count${toQuery({ target_type, target_id })}`;
  return countOf(await apiRequest(path, { signal }, mode, 'optional'));
}

const counted = v.object({ count: neededNumber });

export const countOf = (envelope: { data?: unknown } | null): number | null =>
  read(counted, envelope?.data)?.count ?? null;

/** Fails with status 404 for a comment that is gone. */
export async function getCommentDetail(id: string): Promise<CommentDto | null> {
  const envelope = await apiRequest(commentPath(id), {}, getStoredApiMode(), 'optional');
  const comment = read(commentDto, envelope?.data) ?? null;
  if (comment) learnId(comment);
  return comment;
}

/** The id by which the service counts what concerns a comment; fails with status 404 while it lacks the comment. */
export async function askOwnId(id: string): Promise<string> {
  if (!isApiUuid(id) && !ownIds.has(id)) await getCommentDetail(id);
  return ownIdOf(id);
}
