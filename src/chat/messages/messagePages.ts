import { getDocs, limit, query, type QuerySnapshot, startAt } from '@/platform/documents';
import { getChatDocs } from '@/services/paths';
import { isMessage, messageFromDocument, messageFromDto } from '@/services/talk/messages';
import { readTime } from '@/services/talk/ids';
import { listChatMessages } from '@/services/userData';
import type { ChatRoomId } from '../state';
import type { ListedMessage, MessagePage, PagePlace } from './messageList';

/** The service gives no more at once. */
export const LONGEST_PAGE = 100;

/** Null without an account: the service tells visitors nothing. */
export async function readServicePage(
  { idCollection }: ChatRoomId,
  size: number,
  cursor?: string,
): Promise<MessagePage | null> {
  const answer = await listChatMessages(idCollection, { cursor, limit: size, sort: 'newest' });
  if (!answer) return null;
  const { has_more, next_cursor } = answer.pagination;
  const messages = answer.data.map((dto) => {
    const message = messageFromDto(dto);
    return { ...message, listedAt: readTime(dto.created_at) ?? message.created_at };
  });
  return { messages: messages.filter(isMessage), next: has_more && next_cursor ? { cursor: next_cursor } : undefined };
}

/** `before` is where this page began: a page of messages of one moment must not lead to itself. */
export function toDocumentPage(snapshot: QuerySnapshot, size: number, before = Infinity): MessagePage {
  const messages = snapshot.docs.flatMap((document): ListedMessage[] => {
    const message = messageFromDocument(document.id, document.data());
    return message ? [{ ...message, listedAt: message.created_at }] : [];
  });
  const last = messages.at(-1)?.created_at;
  if (snapshot.size < size || last === undefined) return { messages };
  return { messages, next: { before: last < before ? last : before - 1 } };
}

/** Those of the moment itself come once more: others may have been sent in it too. */
async function readDocumentPage(room: ChatRoomId, size: number, before: number): Promise<MessagePage> {
  const snapshot = await getDocs(query(getChatDocs(room), startAt(before), limit(size)));
  if (snapshot.metadata.fromCache) throw new Error('The documents can not be reached.');
  return toDocumentPage(snapshot, size, before);
}

export const readOlderPage = (room: ChatRoomId, size: number, place: PagePlace): Promise<MessagePage | null> =>
  'cursor' in place ? readServicePage(room, size, place.cursor) : readDocumentPage(room, size, place.before);
