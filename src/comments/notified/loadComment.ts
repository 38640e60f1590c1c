/*
 * Finds one comment by its id and gives it the props that a thread needs. A target with a
 * `document` and a document's id is read from the documents; anything else is asked from the
 * service, whose answer doesn't say where the comment stands in the app, so `findPlace` works that
 * out by climbing through the comments it answers. Both ways give null for a comment that isn't
 * there, while failures of the reads are thrown to the caller.
 */
import { tellLikes } from '@/likes/tellLikes';
import { getDoc } from '@/platform/documents';
import { getCommentDoc, getCommentsPath, getRemarkPathIn } from '@/services/paths';
import type { CommentCollection } from '@/services/records';
import { idAsShown } from '@/services/talk/authorship';
import { commentFromDocument, type CommentDto, commentFromDto } from '@/services/talk/comments';
import { answersTo, type DocumentId, isDocumentId, type RemarkId } from '@/services/talk/ids';
import { getCommentDetail, learnAuthor } from '@/services/userData';
import type { CommentNotificationTarget } from '../feature';
import { isVisibleComment } from '../thread/order';
import type { CommentItemProps } from '../thread/commentProps';

const isOfPost = (collection: CommentCollection) => collection.startsWith('news');
const repliesOf = (isPost: boolean): CommentCollection => (isPost ? 'newsCommentsReply' : 'commentsReply');

type Place = Pick<CommentItemProps, 'id' | 'collection' | 'idCollection' | 'parents'>;

/** Where a comment of the service stands, and the id that it shows by: its document's, unless somebody else wrote that. */
async function findPlace(dto: CommentDto, content: CommentNotificationTarget['content']): Promise<Place> {
  // The notification's content only fills in for a target that the service leaves undefined.
  const { target_type = content?.type, target_id = content?.id ?? '', parent_comment_id: answered, firestore_id } = dto;
  const isPost = target_type === 'post';
  // Each level asks the service once more, up to the comment that answers nothing.
  const parent = answered ? await getCommentDetail(answered) : null;
  const above = parent && (await findPlace(parent, content));
  const collection = answered ? repliesOf(isPost) : isPost ? 'newsComments' : 'comments';
  // A reply lies under the shown id of its parent, which may differ from the service's id; the
  // latter serves only when the parent can't be found.
  const idCollection = answered ? answersTo(above?.id ?? answered) : target_id;
  const list = getCommentsPath({ collection, idCollection });
  // Has to finish before `idAsShown` is called below, since the id shown depends on who wrote the
  // document.
  if (firestore_id) await learnAuthor(getRemarkPathIn(list, firestore_id));
  // The nearest comes first. If C answers B, B answers A, and A stands under target 42, then A has
  // `[]`, B `[42]` and C `[answersTo(A), 42]`.
  const parents = above ? [above.idCollection, ...above.parents] : answered ? [target_id] : [];
  return { id: idAsShown(dto, list)(), collection, idCollection, parents };
}

async function loadFromService(
  id: RemarkId,
  content: CommentNotificationTarget['content'],
): Promise<CommentItemProps | null> {
  const dto = await getCommentDetail(id);
  if (!dto) return null;
  const { id: shownId, collection, idCollection, parents } = await findPlace(dto, content);
  const isPost = isOfPost(collection);
  // Asked by the document's id the service may have found somebody else's.
  if (id === dto.firestore_id && id !== shownId) return loadDocument(dto.firestore_id, { collection, idCollection });
  const comment = commentFromDto(dto, { idCollection, parents, source: isPost ? 'news' : 'fight' });
  // The likes are told under `shownId`, the same id that the returned props carry, so that both
  // speak of one comment.
  tellLikes({ collection, id: idCollection }, [{ id: shownId, count: comment.likes }]);
  return {
    ...comment,
    id: shownId,
    collection,
    collectionReply: repliesOf(isPost),
    idCollection,
    fightTitle: '',
    deep: dto.parent_comment_id ? 1 : 0,
    localDeep: 0,
  };
}

async function loadDocument(
  id: DocumentId,
  { collection, idCollection }: NonNullable<CommentNotificationTarget['document']>,
): Promise<CommentItemProps | null> {
  const found = await getDoc(getCommentDoc({ id, collection, idCollection }));
  const source = isOfPost(collection) ? 'news' : 'fight';
  const comment = commentFromDocument(found.id, found.data(), { collection, idCollection, source });
  // A hidden comment counts as gone here, for administrators too: `isVisibleComment` doesn't ask
  // who is looking.
  if (!comment || !isVisibleComment(comment)) return null;
  return {
    ...comment,
    source,
    collection,
    collectionReply: repliesOf(isOfPost(collection)),
    idCollection,
    fightTitle: '',
    deep: collection.endsWith('Reply') ? 1 : 0,
    localDeep: 0,
  };
}

/** The comment that a notification is about, wherever it is kept; null when it is gone. */
export const loadComment = ({ id, document, content }: CommentNotificationTarget): Promise<CommentItemProps | null> =>
  document && isDocumentId(id) ? loadDocument(id, document) : loadFromService(id, content);
