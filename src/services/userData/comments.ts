import * as v from 'valibot';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { doc, getDoc, getFirestore } from '@/platform/documents';
import { getStoredApiMode } from '../api/apiMode';
import { pathSegment } from '../api/query';
import { neededNumber, read } from '../schemas';
import { isAuthorKnown, recordOf, tellAuthor, tellRecord } from '../talk/authorship';
import { commentDto, type CommentDto, commentsApiKey } from '../talk/comments';
import {
  documentId,
  isDocumentId,
  isServiceId,
  isRemarkId,
  type ServiceId,
  type RemarkId,
  remarkId,
  type RemarkPath,
  remarkPath,
} from '../talk/ids';
import { notifyCommentsPosted } from '../talk/postedSignals';
import {
  type ApiListPage,
  askService,
  isNotFound,
  readPage,
  toQuery,
  UserDataApiError,
  userApiFetchList,
  userApiSend,
  withBody,
} from './client';
import { outgoing } from './outbox';
import { beforeCall } from './owner';
import { getPostSocial } from './postSocial';
import { awaitArrival, awaitRemark, mustStand } from './standing';

type CommentsQuery = {
  target_type: 'event' | 'post';
  target_id: string;
  parent_id?: RemarkId | null;
  /** Where the document of the comment lies whose replies are listed. */
  answered?: RemarkPath;
  cursor?: string | null;
  limit?: number;
  sort?: 'newest';
};
const newComment = v.object({
  target_type: v.picklist(['event', 'post']),
  target_id: v.string(),
  body: v.string(),
  firestore_id: documentId,
  as_brand: v.exactOptional(v.literal(true)),
  parent_id: v.exactOptional(remarkId),
});
type NewComment = v.InferOutput<typeof newComment>;

const commentPath = (id: RemarkId): string => `/v2/comments/${pathSegment(id)}`;

export const createComment = (comment: NewComment): Promise<unknown> =>
  userApiSend('/v2/comments', withBody('POST', comment));

/** Posts a comment; by the id of its document the service knows one that it already has. */
export const commentPost = outgoing('comment', {
  label: 'comments:mysql',
  params: v.object({
    ...newComment.entries,
    /** Where its document lies, if it has one, and that of the comment it answers. */
    document: v.exactOptional(remarkPath),
    answered: v.exactOptional(remarkPath),
  }),
  subjectOf: (comment) => `comments:${commentsApiKey({ parent_id: null, ...comment })}`,
  remarkOf: ({ answered }) => answered,
  async send({ document, answered, ...comment }, record) {
    await mustStand(document);
    const { parent_id } = comment;
    const save = async () =>
      createComment({
        ...comment,
        ...(parent_id && { parent_id: record ?? (await beforeCall(askOwnId(parent_id, answered))) }),
      });
    const saved = await save().catch((error: unknown) => awaitRemark(error, answered));
    notifyCommentsPosted(commentsApiKey({ parent_id: null, ...comment }));
    return read(commentDto, saved);
  },
});

/** What becomes of a comment. Many a one was never the service's. */
export const commentStatus = outgoing('comment status', {
  label: 'comments:mysql',
  params: v.object({
    id: remarkId,
    status: v.picklist(['invisible', 'deleted']),
    /** Where its document lies, or lay, and who wrote it. */
    document: v.exactOptional(remarkPath),
    author: v.exactOptional(v.string()),
    /** When this was decided, where the documents may have the comment before the service. */
    at: v.exactOptional(v.number()),
  }),
  subjectOf: ({ id, document = id }) => `comment status:${document}`,
  join: (_earlier, later) => later,
  remarkOf: ({ document }) => document,
  async send({ id, status, document, author, at }, record) {
    const change = status === 'deleted' ? { method: 'DELETE' } : withBody('PATCH', { status });
    if (document && author) tellAuthor(document, { uid: author });
    const save = async () => userApiSend(commentPath(record ?? (await beforeCall(askOwnId(id, document)))), change);
    try {
      await save().catch((error: unknown) => awaitArrival(error, at));
    } catch (error) {
      if (!isNotFound(error)) throw error;
    }
  },
});

const NO_COMMENTS: ApiListPage<CommentDto> = { data: [], pagination: {} };

export async function listComments({
  parent_id,
  answered,
  ...query
}: CommentsQuery): Promise<ApiListPage<CommentDto> | null> {
  const record = answered === undefined ? undefined : recordOf(answered);
  if (record === null) return NO_COMMENTS;
  const asked = toQuery({ ...query, parent_id: record ?? parent_id });
  const page = readPage(commentDto, await userApiFetchList(`/v2/comments${asked}`, 'optional'));
  const parent = page?.data[0]?.parent_comment_id;
  if (record || !parent || !answered || parent === parent_id) return page;
  // By the document's id the service may have found somebody else's comment.
  return (await learnRecord(parent, answered)) === parent ? page : NO_COMMENTS;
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
  return countOf(await askService(path, 'optional', { mode, signal }));
}

const counted = v.object({ count: neededNumber });

export const countOf = (envelope: { data?: unknown } | null): number | null =>
  envelope?.data === null ? 0 : (read(counted, envelope?.data)?.count ?? null);

/** Null for a comment that is gone. */
export async function getCommentDetail(id: RemarkId): Promise<CommentDto | null> {
  const envelope = await askService(commentPath(id), 'optional');
  const found = read(commentDto, envelope?.data);
  if (!found) return null;
  // By a document's id the service finds what names that document, even if it doesn't say so.
  return isDocumentId(id) ? { ...found, firestore_id: found.firestore_id ?? id } : found;
}

/** Sees to it that the author of a comment's document is known, where there can be one. */
export async function learnAuthor(document: RemarkPath): Promise<void> {
  if (isAuthorKnown(document) || !shouldWriteFirebase(getWriteMode('comments'))) return;
  const found = await getDoc(doc(getFirestore(), document)).catch(() => undefined);
  const { uid, comment } = found?.data() ?? {};
  if (typeof uid === 'string') tellAuthor(document, { uid, text: String(comment) });
}

/** Whether a record belongs where a document lies: somewhere else anybody can make one with the same id. */
async function isFrom(
  document: RemarkPath,
  { target_type, target_id, parent_comment_id }: CommentDto,
): Promise<boolean> {
  const [collection = '', container] = document.split('/');
  if (target_type && collection.startsWith('news') !== (target_type === 'post')) return false;
  if (collection.endsWith('Reply') !== Boolean(parent_comment_id)) return false;
  if (!parent_comment_id) return !target_id || container === target_id;
  if (container === parent_comment_id || !isRemarkId(container)) return container === parent_comment_id;
  const [parent, answered] = await Promise.all([parent_comment_id, container].map(getCommentDetail));
  return container === parent?.firestore_id || parent_comment_id === answered?.id;
}

/** Asks what the service has under an id, and answers which of its records is that of the document. */
async function learnRecord(id: RemarkId, document: RemarkPath): Promise<ServiceId | null | undefined> {
  const [comment] = await Promise.all([getCommentDetail(id), learnAuthor(document)]);
  if (comment && (await isFrom(document, comment))) tellRecord(document, comment);
  return recordOf(document);
}

/**
 * The id by which the service counts what concerns a comment, whose document lies there; fails with status 404 while it
 * lacks the comment.
 */
export async function askOwnId(id: RemarkId, document: RemarkPath | undefined): Promise<ServiceId> {
  if (isServiceId(id)) return id;
  const record = document && recordOf(document);
  const own = document && record === undefined ? await learnRecord(id, document) : record;
  if (own) return own;
  throw new UserDataApiError(404, 'NOT_FOUND', 'The service has nothing of this author under this id.');
}
