import * as v from 'valibot';
import { getStoredApiMode } from '../api/apiMode';
import { pathSegment } from '../api/query';
import { neededNumber, read } from '../schemas';
import { commentDto, type CommentDto, commentsApiKey } from '../talk/comments';
import { notifyCommentsPosted } from '../talk/postedSignals';
import { apiRequest, type ApiListPage, readPage, toQuery, userApiFetch, userApiFetchList, withBody } from './client';
import { outgoing } from './outbox';
import { getPostSocial } from './postSocial';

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

const commentPath = (id: string): string => `/v2/comments/${pathSegment(id)}`;

export const createComment = (comment: NewComment): Promise<unknown> =>
  userApiFetch('/v2/comments', withBody('POST', comment));

/** Posts a comment; by the id of its document the service knows one that it already has. */
export const commentPost = outgoing('comment', {
  label: 'comments:mysql',
  params: newComment,
  subjectOf: (comment) => `comments:${commentsApiKey({ parent_id: null, ...comment })}`,
  async send(comment) {
    if (!(await createComment(comment))) throw new Error('Comment API did not save the comment');
    notifyCommentsPosted(commentsApiKey({ parent_id: null, ...comment }));
  },
});

export const moderateComment = async (id: string, status: 'visible' | 'invisible'): Promise<unknown> =>
  userApiFetch(commentPath(id), withBody('PATCH', { status }));

export const deleteComment = async (id: string): Promise<unknown> =>
  userApiFetch(commentPath(id), { method: 'DELETE' });

export const listComments = async (query: CommentsQuery): Promise<ApiListPage<CommentDto> | null> =>
  readPage(commentDto, await userApiFetchList(`/v2/comments${toQuery(query)}`, 'optional'));

/** Null when the answer holds no number. */
export async function countComments(target_type: 'event' | 'post', target_id: string): Promise<number | null> {
  const mode = getStoredApiMode();
  const social = target_type === 'post' ? await getPostSocial(target_id, mode) : undefined;
  if (social) return social.comment_count;
  const path = `/v2/comments/count${toQuery({ target_type, target_id })}`;
  return countOf(await apiRequest(path, {}, mode, 'optional'));
}

const counted = v.object({ count: neededNumber });

export const countOf = (envelope: { data?: unknown } | null): number | null =>
  read(counted, envelope?.data)?.count ?? null;

/** Fails with status 404 for a comment that is gone. */
export async function getCommentDetail(id: string): Promise<CommentDto | null> {
  const envelope = await apiRequest(commentPath(id), {}, getStoredApiMode(), 'optional');
  return read(commentDto, envelope?.data) ?? null;
}
