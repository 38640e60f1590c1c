import { type DocumentData, getDoc } from '@/platform/documents';
import { GENERAL_CHAT_ID, getMessageDoc } from '@/services/paths';
import type { Message } from '@/services/records';
import { messageFromDocument } from '@/services/talk/messages';
import type { ChatRoomId } from '../state';

/** Where a message lies. */
export type MessageAddress = ChatRoomId & { id: string };

/** What tells a message and its other half, in the room that holds it. */
export type MessagePlace = ChatRoomId & Pick<Message, 'id' | 'uid' | 'generalMessageId' | 'source'>;

const isGeneral = ({ collection, idCollection }: ChatRoomId): boolean =>
  collection === 'chat' && idCollection === GENERAL_CHAT_ID;

/** The copy of a message in the general room, or what a copy there was made of. */
export function linkedPlace(message: MessagePlace): MessageAddress | undefined {
  const { source, generalMessageId } = message;
  if (isGeneral(message)) {
    return source && { collection: 'chat', idCollection: source.idCollection, id: source.messageId };
  }
  return generalMessageId ? { collection: 'chat', idCollection: GENERAL_CHAT_ID, id: generalMessageId } : undefined;
}

/** Anybody can write a link into a message: it counts when the other one links back and has the same author. */
export function isLinkedBack(message: MessagePlace, data: DocumentData | undefined): boolean {
  const other = data && messageFromDocument('other', data);
  if (!other || other.uid !== message.uid) return false;
  if (isGeneral(message)) return other.generalMessageId === message.id;
  return other.source?.messageId === message.id && other.source.idCollection === message.idCollection;
}

/** The other half by its document; nothing when there is none, or when the link isn't one. */
export async function findLinked(message: MessagePlace): Promise<MessageAddress | undefined> {
  const place = linkedPlace(message);
  const found = place && (await getDoc(getMessageDoc(place)).catch(() => undefined));
  return isLinkedBack(message, found?.data()) ? place : undefined;
}
