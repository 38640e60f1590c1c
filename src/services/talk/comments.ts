import * as v from 'valibot';
import { isSame } from '@/core/utils/isSame';
import { oneLine } from '@/core/utils/oneLine';
import { fanName } from '../fanName';
import { fanPhoto } from '../fanPhoto';
import { getCommentPath } from '../paths';
import type { Comment, CommentCollection, CommentsTarget } from '../records';
import { list, neededNumber, neededText, optional, read, sent, sentText, text } from '../schemas';
import {
  answersTo,
  authorUid,
  documentId,
  isDocumentId,
  isRemarkId,
  type ListId,
  readTime,
  serviceId,
  type RemarkId,
  type RemarkPath,
} from './ids';
import { isSaid } from './isSaid';
import { readVisible } from './visibility';

/** The author's name on what is posted under the product's name. */
export const BRAND_DISPLAY_NAME = 'Corvane';

/** A comment as the user-data service gives it. */
export const commentDto = v.object({
  id: serviceId,
  firestore_id: optional(documentId),
  author: sent(v.object({ firebase_uid: sentText, display_name: sentText, photo_url: sentText })),
  body: text,
  like_count: optional(neededNumber),
  status: text,
  // Some services say 1 for true.
  as_brand: optional(
    v.pipe(
      v.union([v.boolean(), v.number()]),
      v.transform((value) => Boolean(value)),
    ),
  ),
  created_at: text,
  updated_at: text,
  // Without them it belongs to the list that asked for it.
  target_type: optional(v.picklist(['event', 'post'])),
  target_id: optional(neededText),
  parent_comment_id: sent(serviceId),
});
export type CommentDto = v.InferOutput<typeof commentDto>;

/** The address of one list of comments at the user-data service. */
export type CommentsApiTarget = {
  target_type: 'event' | 'post';
  target_id: string;
  /** The comment whose replies are listed. */
  parent_id: RemarkId | null;
};

type CommentPlace = { idCollection: ListId; parents?: ListId[]; source: string };

const isOfAnswers = (collection: CommentCollection): boolean => collection.endsWith('Reply');

/** The comment that a list of answers belongs to. */
export function answeredIn({ collection, idCollection }: Omit<CommentsTarget, 'parents'>): RemarkId | undefined {
  const id: string = idCollection;
  return isOfAnswers(collection) && isRemarkId(id) ? id : undefined;
}

/** Tells a comment from all others: anybody can give one elsewhere the same id, or one that reads like two. */
export const commentKey = ({ id, parents }: Pick<Comment, 'id' | 'parents'>): string =>
  JSON.stringify([id, ...parents]);

/** The list of the answers to a comment. */
export const answersBelow = (
  { id, parents }: Pick<Comment, 'id' | 'parents'>,
  collection: CommentCollection,
): CommentsTarget => ({ collection, idCollection: answersTo(id), parents });

/** What lies above the comments of a list, nearest first. */
export const parentsIn = ({ idCollection, parents }: Pick<CommentsTarget, 'idCollection' | 'parents'>): ListId[] => [
  idCollection,
  ...parents,
];

/** Who answers a comment chooses all ids: only the whole way up tells where an answer belongs. */
export const isIn = (
  list: Pick<CommentsTarget, 'idCollection' | 'parents'>,
  comment: Pick<Comment, 'parents'>,
): boolean => isSame(comment.parents, parentsIn(list));

/** Whether a list has answers to a comment, or to what was answered there. */
export const isBelow = (
  list: Pick<CommentsTarget, 'idCollection' | 'parents'>,
  { id, parents }: Pick<Comment, 'id' | 'parents'>,
): boolean => isSame(parentsIn(list).slice(-1 - parents.length), [id, ...parents]);

export function commentFromDto(dto: CommentDto, { idCollection, parents = [], source }: CommentPlace): Comment {
  const updated_at = readTime(dto.updated_at);
  return {
    id: dto.firestore_id || dto.id,
    parents: [idCollection, ...parents],
    uid: authorUid(dto.author, dto.id),
    created_at: readTime(dto.created_at) ?? 0,
    ...(updated_at !== undefined && { updated_at }),
    comment: dto.body,
    ...(dto.like_count !== undefined && { likes: dto.like_count }),
    source,
    visible: readVisible(dto.status),
    ...(dto.as_brand && { as_brand: true }),
    added_data: {
      title: null,
      name: fanName(dto.author?.display_name ?? '') || null,
      email: null,
      photo: fanPhoto(dto.author?.photo_url ?? '') || null,
    },
  };
}

export const isComment = (value: unknown): value is Comment => isSaid(value);

const sentLine = sent(v.pipe(v.string(), v.transform(oneLine)));
const sentName = sent(v.pipe(v.string(), v.transform(fanName)));

const commentDocument = v.object({
  uid: neededText,
  created_at: v.number(),
  updated_at: optional(v.number()),
  parents: list(neededText),
  comment: text,
  likes: v.fallback(v.number(), 0),
  source: text,
  visible: optional(v.pipe(v.string(), v.transform(readVisible))),
  as_brand: optional(v.literal(true)),
  added_data: v.fallback(v.object({ name: sentName, title: sentLine }), {}),
});

type DocumentPlace = Pick<CommentsTarget, 'collection' | 'idCollection'> & { source: string };

/** Nothing for a document that is no comment, or whose id none can have. */
export function commentFromDocument(id: string, data: unknown, place: DocumentPlace): Comment | undefined {
  const fields = read(commentDocument, data);
  if (!fields || !isDocumentId(id)) return undefined;
  const { added_data, parents, source, ...others } = fields;
  const comment = {
    ...others,
    id,
    // An answer that doesn't say to what is in no list.
    parents: parents.length || isOfAnswers(place.collection) ? parents : [place.idCollection],
    source: source || place.source,
    added_data: { email: null, name: added_data.name ?? null, title: added_data.title ?? null },
  };
  return isComment(comment) ? comment : undefined;
}

/** Null for a list that the service can't have. */
export function commentsApiTarget({
  collection,
  idCollection,
  parents = [],
}: CommentsTarget): CommentsApiTarget | null {
  switch (collection) {
    case 'comments':
      return { target_type: 'event', target_id: idCollection, parent_id: null };
    case 'newsComments':
      return { target_type: 'post', target_id: idCollection, parent_id: null };
    case 'commentsReply':
    case 'newsCommentsReply': {
      const content = parents.at(-1);
      const parent_id = answeredIn({ collection, idCollection });
      if (!content || content === idCollection || !parent_id) return null;
      const target_type = collection === 'commentsReply' ? 'event' : 'post';
      return { target_type, target_id: content, parent_id };
    }
    default:
      return null;
  }
}

/**
 * Where the document lies of the comment that a list of answers belongs to: an answer itself, or right below the event or
 * post. Nothing where the service alone has it.
 */
export function answeredPath({ collection, idCollection, parents }: CommentsTarget): RemarkPath | undefined {
  const [above] = parents;
  const id = answeredIn({ collection, idCollection });
  if (!above || !isDocumentId(id)) return undefined;
  const isTop = parents.length === 1;
  const store = isTop ? (collection === 'newsCommentsReply' ? 'newsComments' : 'comments') : collection;
  return getCommentPath({ collection: store, idCollection: above, id });
}

/** One text for each list of the service. */
export const commentsApiKey = ({ target_type, target_id, parent_id }: CommentsApiTarget): string =>
  `${target_type}/${target_id}/${parent_id ?? ''}`;
