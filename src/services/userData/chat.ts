import * as v from 'valibot';
import { hour } from '@/core/times';
import { pathSegment } from '../api/query';
import { neededText, text } from '../schemas';
import { getMessagePath } from '../paths';
import { recordOf, tellAuthor, tellRecord } from '../talk/authorship';
import {
  type DocumentId,
  documentId,
  isServiceId,
  readTime,
  type ServiceId,
  type RemarkId,
  remarkId,
  remarkPath,
} from '../talk/ids';
import { messageDto, type MessageDto } from '../talk/messages';
import { notifyChatPosted } from '../talk/postedSignals';
import {
  type ApiListPage,
  readPage,
  toQuery,
  UserDataApiError,
  userApiFetchList,
  userApiSend,
  withBody,
} from './client';
import { outgoing } from './outbox';
import { beforeCall } from './owner';
import { awaitArrival, mustStand } from './standing';

/** So many of a room's messages are looked through, in hundreds. */
const MOST_PAGES = 100;
/** No message has arrived sooner than this before the time that it bears. */
const LONGEST_AHEAD = hour;

const chatMessageBody = v.object({
  /** Of the message's document, by which both stores know it. */
  firestore_id: documentId,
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
  userApiSend('/v2/me/chat-messages', withBody('POST', message));

/** Posts a message; by its id the service knows one that it already has. */
export const chatPost = outgoing('chat message', {
  label: 'chat:mysql',
  params: v.object({
    ...chatMessageBody.entries,
    /** Where its document lies, if it has one. */
    document: v.exactOptional(remarkPath),
  }),
  subjectOf: ({ chat_id }) => `chat:${chat_id}`,
  async send({ document, ...message }) {
    await mustStand(document);
    await upsertChatMessage(message);
    notifyChatPosted(message.chat_id);
  },
});

export const moderateChatMessage = async (id: ServiceId, status: ChatMessageStatus): Promise<unknown> =>
  userApiSend(`/v2/chat/messages/${pathSegment(id)}`, withBody('PATCH', { status }));

const pathIn = (chat_id: string, id: DocumentId) => getMessagePath({ collection: 'chat', idCollection: chat_id, id });

/** Who said something, and when; what was kept by an earlier run may lack it. */
type Said = { author?: string; written?: number };

/**
 * What the service has of an author's message, looked for in its room back to when it was written: by the document's id
 * the service may find somebody else's, anywhere.
 */
export async function findChatMessage(
  id: DocumentId,
  chat_id: string,
  { author, written = 0 }: Said,
): Promise<MessageDto | undefined> {
  const path = pathIn(chat_id, id);
  if (author) tellAuthor(path, { uid: author });
  const named: MessageDto[] = [];
  let cursor: string | null | undefined;
  for (let pages = 0; pages < MOST_PAGES; pages += 1) {
    const page = await listChatMessages(chat_id, { limit: 100, sort: 'newest', cursor });
    for (const message of page?.data ?? []) {
      if (message.firestore_id !== id) continue;
      tellRecord(path, message);
      named.push(message);
    }
    const found = named.find((message) => message.id === recordOf(path));
    const isOlder = (readTime(page?.data.at(-1)?.created_at) ?? Infinity) < written - LONGEST_AHEAD;
    cursor = page?.pagination.has_more && !isOlder ? page.pagination.next_cursor : undefined;
    if (found || !cursor) return found;
  }
  return undefined;
}

/** The service's own id of a message; fails with status 404 while it lacks that. */
async function findOwnId(id: RemarkId, chat_id: string, said: Said): Promise<ServiceId> {
  if (isServiceId(id)) return id;
  const record = recordOf(pathIn(chat_id, id)) ?? (await findChatMessage(id, chat_id, said))?.id;
  if (record) return record;
  throw new UserDataApiError(404, 'NOT_FOUND', 'The service has nothing of this author under this id.');
}

/** What becomes of a message. */
export const chatStatus = outgoing('chat status', {
  label: 'chat:mysql',
  params: v.object({
    id: remarkId,
    chat_id: v.string(),
    status: v.picklist(['visible', 'invisible', 'deleted']),
    author: v.exactOptional(v.string()),
    written: v.exactOptional(v.number()),
    /** When this was decided, where the documents may have the message before the service. */
    at: v.exactOptional(v.number()),
  }),
  // Anybody can write under the same id elsewhere.
  subjectOf: ({ id, chat_id }) => `chat status:${chat_id}/${id}`,
  join: (_earlier, later) => later,
  remarkOf: ({ id, chat_id }) => (isServiceId(id) ? undefined : pathIn(chat_id, id)),
  async send({ id, chat_id, status, at, ...said }, record) {
    const moderate = async () =>
      moderateChatMessage(record ?? (await beforeCall(findOwnId(id, chat_id, said))), status);
    await moderate().catch((error: unknown) => awaitArrival(error, at));
    notifyChatPosted(chat_id);
  },
});

export const listChatMessages = async (
  roomId: string,
  query: ChatMessagesQuery = {},
): Promise<ApiListPage<MessageDto> | null> =>
  readPage(messageDto, await userApiFetchList(`/v2/chat/${pathSegment(roomId)}/messages${toQuery(query)}`, 'optional'));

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
