import * as v from 'valibot';
import { pathSegment } from '../api/query';
import { neededText, text } from '../schemas';
import { getMessagePath } from '../paths';
import { recordOf, tellAuthor, tellRecord } from '../talk/authorship';
import { isApiUuid } from '../talk/ids';
import { messageDto, type MessageDto } from '../talk/messages';
import { notifyChatPosted } from '../talk/postedSignals';
import {
  type ApiListPage,
  readPage,
  toQuery,
  UserDataApiError,
  userApiFetch,
  userApiFetchList,
  withBody,
} from './client';
import { outgoing } from './outbox';
import { beforeCall } from './owner';
import { awaitArrival, mustStand } from './standing';

/** So many of a room's newest messages are looked through, in hundreds. */
const MOST_PAGES = 10;

const chatMessageBody = v.object({
  /** Id of the message's document, by which both stores know it. */
  firestore_id: v.string(),
  chat_id: v.string(),
  /** The event's room; null in the general room. */
  event_id: v.nullable(v.string()),
  body: v.string(),
  /** Kept by the service and given back with the message. */
  payload: v.looseObject({ collection: v.string(), created_at: v.number() }),
});
export type ChatMessageBody = v.InferOutput<typeof chatMessageBody>;
export type ChatMessageStatus = 'visible' | 'invisible' | 'deleted';
type ChatMessagesQuery = { limit?: number; sort?: 'newest'; cursor?: string | null };

export const upsertChatMessage = (message: ChatMessageBody): Promise<unknown> =>
  userApiFetch('/v2/me/chat-messages', withBody('POST', message));

/** Posts a message; by its id the service knows one that it already has. */
export const chatPost = outgoing('chat message', {
  label: 'chat:mysql',
  params: v.object({
    ...chatMessageBody.entries,
    /** Where its document lies, if it has one. */
    document: v.exactOptional(v.string()),
  }),
  subjectOf: ({ chat_id }) => `chat:${chat_id}`,
  async send({ document, ...message }) {
    await mustStand(document);
    if (!(await upsertChatMessage(message))) throw new Error('The service has not taken the message.');
    notifyChatPosted(message.chat_id);
  },
});

export const moderateChatMessage = async (id: string, status: ChatMessageStatus): Promise<unknown> =>
  userApiFetch(`/v2/chat/messages/${pathSegment(id)}`, withBody('PATCH', { status }));

/**
 * The service's own id of a message. By its document's id the service may find somebody else's, in whatever room: so
 * one that the room's list hasn't told of yet is looked for there. Fails with status 404 while the service lacks it.
 */
async function findOwnId(id: string, chat_id: string, author: string | undefined): Promise<string> {
  if (isApiUuid(id)) return id;
  const path = getMessagePath({ collection: 'chat', idCollection: chat_id, id });
  if (author) tellAuthor(path, { uid: author });
  let cursor: string | null | undefined;
  for (let pages = 0; pages < MOST_PAGES && !recordOf(path); pages += 1) {
    const page = await listChatMessages(chat_id, { limit: 100, sort: 'newest', cursor });
    for (const message of page?.data ?? []) if (message.firestore_id === id) tellRecord(path, message);
    cursor = page?.pagination.has_more ? page.pagination.next_cursor : undefined;
    if (!cursor) break;
  }
  const record = recordOf(path);
  if (record) return record;
  throw new UserDataApiError(404, 'NOT_FOUND', 'The service has nothing of this author under this id.');
}

/** What becomes of a message; the service sees to the linked one itself. */
export const chatStatus = outgoing('chat status', {
  label: 'chat:mysql',
  params: v.object({
    id: v.string(),
    chat_id: v.string(),
    status: v.picklist(['visible', 'invisible', 'deleted']),
    author: v.exactOptional(v.string()),
    /** The service's own id of it, where that is known. */
    record: v.exactOptional(v.string()),
    /** When it was said, where the documents may have the message before the service. */
    at: v.exactOptional(v.number()),
  }),
  subjectOf: ({ id }) => `chat status:${id}`,
  join: (_earlier, later) => later,
  async send({ id, chat_id, status, author, record, at }) {
    const moderate = async () =>
      moderateChatMessage(record ?? (await beforeCall(findOwnId(id, chat_id, author))), status);
    await moderate().catch((error: unknown) => awaitArrival(error, at));
    notifyChatPosted(chat_id);
  },
});

export const listChatMessages = async (
  roomId: string,
  query: ChatMessagesQuery = {},
): Promise<ApiListPage<MessageDto> | null> =>
  readPage(messageDto, await userApiFetchList(`/v2/chat/${pathSegment(roomId)}/messages${toQuery(query)}`));

/** Databases say 1 for true. */
const yes = v.fallback(v.pipe(v.unknown(), v.transform(Boolean)), false);

const chatRoom = v.object({
  /** The room's id. */
  slug: neededText,
  title: text,
  /** "event" for the rooms of events. */
  kind: text,
  admin_only: yes,
  /** What is said there is copied into the general room. */
  mirror_to_general: yes,
});
export type ChatRoom = v.InferOutput<typeof chatRoom>;

export const listChatRooms = async (): Promise<ChatRoom[]> =>
  readPage(chatRoom, await userApiFetchList('/v2/chat/rooms', 'optional'))?.data ?? [];
