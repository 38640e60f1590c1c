import * as v from 'valibot';
import { pathSegment } from '../api/query';
import { neededText, text } from '../schemas';
import { getMessagePath } from '../paths';
import { recordOf } from '../talk/authorship';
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
import { awaitArrival, mustStand } from './standing';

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

/** By a document's id the service may find somebody else's message, wherever that is: it has ids of its own. */
function ownIdOf(id: string, chat_id: string): string {
  const record = recordOf(getMessagePath({ collection: 'chat', idCollection: chat_id, id }));
  if (record === null)
    throw new UserDataApiError(404, 'NOT_FOUND', 'The service has nothing of this author under this id.');
  return record ?? id;
}

/** What becomes of a message; the service sees to the linked one itself. */
export const chatStatus = outgoing('chat status', {
  label: 'chat:mysql',
  params: v.object({
    id: v.string(),
    chat_id: v.string(),
    status: v.picklist(['visible', 'invisible', 'deleted']),
    /** The service's own id of it, where that is known. */
    record: v.exactOptional(v.string()),
    /** When it was said, where the documents may have the message before the service. */
    at: v.exactOptional(v.number()),
  }),
  subjectOf: ({ id }) => `chat status:${id}`,
  join: (_earlier, later) => later,
  async send({ id, chat_id, status, record, at }) {
    const moderate = async () => moderateChatMessage(record ?? ownIdOf(id, chat_id), status);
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
