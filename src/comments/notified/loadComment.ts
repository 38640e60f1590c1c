import { tellLikes } from '@/likes/tellLikes';
import { getDoc } from '@/platform/documents';
import { getCommentDoc } from '@/services/paths';
import type { CommentCollection } from '@/services/records';
import { commentFromDocument, commentFromDto } from '@/services/talk/comments';
import { getCommentDetail, UserDataApiError } from '@/services/userData';
import type { CommentNotificationTarget } from '../feature';
import { isVisibleComment } from '../thread/order';
import type { CommentItemProps } from '../thread/commentProps';

const isOfPost = (collection: CommentCollection) => collection.startsWith('news');
const repliesOf = (isPost: boolean): CommentCollection => (isPost ? 'newsCommentsReply' : 'commentsReply');

async function loadFromService(id: string): Promise<CommentItemProps | null> {
  const dto = await getCommentDetail(id).catch((error: unknown) => {
    if (error instanceof UserDataApiError && error.status === 404) return null;
    throw error;
  });
  if (!dto) return null;
  const { target_id, parent_comment_id } = dto;
  const parent = parent_comment_id && (await getCommentDetail(parent_comment_id).catch(() => null));
  const isPost = dto.target_type === 'post';
  const collectionReply = repliesOf(isPost);
  const idCollection = parent ? parent.firestore_id || parent.id : parent_comment_id || target_id;
  const collection = parent_comment_id ? collectionReply : isPost ? 'newsComments' : 'comments';
  const place = { idCollection, parents: parent_comment_id ? [target_id] : [], source: isPost ? 'news' : 'fight' };
  const comment = commentFromDto(dto, place);
  tellLikes({ collection, id: idCollection }, [{ id: comment.id, count: comment.likes }]);
  return {
    ...comment,
    collection,
    collectionReply,
    idCollection,
    fightTitle: '',
    deep: parent_comment_id ? 1 : 0,
    localDeep: 0,
  };
}

async function loadDocument({
  id,
  document,
}: Required<Pick<CommentNotificationTarget, 'id' | 'document'>>): Promise<CommentItemProps | null> {
  const { collection, idCollection } = document;
  const found = await getDoc(getCommentDoc({ id, collection, idCollection }));
  const source = isOfPost(collection) ? 'news' : 'fight';
  const comment = commentFromDocument(found.id, found.data(), { idCollection, source });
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
export const loadComment = ({ id, document }: CommentNotificationTarget): Promise<CommentItemProps | null> =>
  document ? loadDocument({ id, document }) : loadFromService(id);
