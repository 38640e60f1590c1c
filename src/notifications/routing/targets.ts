/*
 * Turns the text fields of a push payload into what the comment and chat screens open with. Ids
 * are taken through `getReference`, so one that `isRecordId` turns down counts as missing and the
 * next candidate gets its turn. Without a usable comment or room id the result is undefined, and
 * the press then follows whatever else the payload names.
 */
import type { ChatRouteParams } from '@/chat/feature';
import type { CommentNotificationTarget } from '@/comments/feature';
import { isRecordId } from '@/core/utils';
import type { CommentCollection } from '@/services/records';
import { isRemarkId } from '@/services/talk/ids';
import type { NotificationPayload } from '../records/types';

const COLLECTIONS: readonly CommentCollection[] = ['comments', 'commentsReply', 'newsComments', 'newsCommentsReply'];

/** The first of the values that can name a record, as links do it too. */
export function getReference(...values: unknown[]): string | undefined {
  // Non-strings, such as the `false` of a failed `target_type` test, become blank text, as
  // `isRecordId` is to get strings only.
  const texts = values.map((value) => (typeof value === 'string' ? value.trim() : ''));
  return texts.find(isRecordId);
}

/**
 * An event wins over a post, and a uuid over an id; `target_id` counts only under the matching
 * `target_type`.
 */
function getContent(payload: NotificationPayload): CommentNotificationTarget['content'] {
  const { eventUUID, eventId, event, newsUUID, newsId, news, target_type, target_id } = payload;
  const eventReference = getReference(eventUUID, eventId, target_type === 'event' && target_id);
  if (eventReference) return { type: 'event', id: eventReference, title: event };
  const postReference = getReference(newsUUID, newsId, target_type === 'post' && target_id);
  return postReference ? { type: 'post', id: postReference, title: news } : undefined;
}

/** The comment that a notification of a like or a reply is about. */
export function getCommentNotificationTarget(payload: NotificationPayload): CommentNotificationTarget | undefined {
  const content = getContent(payload);
  const serviceId = getReference(payload.comment_id);
  // `comment_id` is enough by itself, so no `document` goes with it.
  if (isRemarkId(serviceId)) return { id: serviceId, content };
  const id = getReference(payload.commentId);
  if (!isRemarkId(id)) return undefined;

  const collection = COLLECTIONS.find((name) => name === payload.commentCollection);
  const container = getReference(payload.commentContainerId);
  if (collection && container) return { id, content, document: { collection, idCollection: container } };
  const parent = getReference(payload.parentId);
  // A reply's parent serves only when the content is known, since that picks the collection:
  // parent `p1` under an event gives `commentsReply` with `p1`.
  if (payload.type !== 'comment_reply' || !parent || !content) return { id, content };
  const replies = content.type === 'event' ? 'commentsReply' : 'newsCommentsReply';
  return { id, content, document: { collection: replies, idCollection: parent } };
}

export type ChatNotificationTarget = Required<Pick<ChatRouteParams, 'roomId'>> &
  Pick<ChatRouteParams, 'title' | 'focusMessageId'>;

/** The same for a message in a chat room. */
export function getChatNotificationTarget(payload: NotificationPayload): ChatNotificationTarget | undefined {
  const roomId = getReference(payload.chatId, payload.target_type === 'chat' && payload.target_id);
  if (!roomId) return undefined;
  const focusMessageId = getReference(payload.messageId, payload.firestore_id, payload.message_id);
  const title = payload.event?.trim();
  // Blank values leave their keys out altogether, instead of setting them to undefined.
  return { roomId, ...(title && { title }), ...(focusMessageId && { focusMessageId }) };
}
