import { pathSegment } from '../api/query';
import { messageDto, type MessageDto } from '../talk/messages';
import { type ApiListPage, readPage, toQuery, userApiFetch, userApiFetchList, withBody } from './client';

export type ChatMessageBody = {
  /** Id of the message's document, by which both stores know it. */
  firestore_id: string;
  chat_id: string;
  /** The event's room; null in the general room. */
  event_id: string | null;
  body: string;
  /** Kept by the service and given back with the message. */
  payload: { collection: string; created_at: number; [field: string]: unknown };
};
export type ChatMessageStatus = 'visible' | 'invisible' | 'deleted';
export type ChatMessagesQuery = { limit?: number; sort?: 'newest'; cursor?: string | null };

export const upsertChatMessage = <Saved>(message: ChatMessageBody): Promise<Saved | null> =>
  userApiFetch('/v2/me/chat-messages', withBody('POST', message));

export const moderateChatMessage = async (id: string, status: ChatMessageStatus): Promise<unknown> =>
  userApiFetch(`/v2/chat/messages/${pathSegment(id)}`, withBody('PATCH', { status }));

export const listChatMessages = async (
  roomId: string,
  query: ChatMessagesQuery = {},
): Promise<ApiListPage<MessageDto> | null> =>
  readPage(messageDto, await userApiFetchList(`/v2/chat/${pathSegment(roomId)}/messages${toQuery(query)}`));

export const listChatRooms = async <Room>(): Promise<Room[]> =>
  (await userApiFetchList<Room>('/v2/chat/rooms', 'optional'))?.data ?? [];
