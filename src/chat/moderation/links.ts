import { getWriteMode, shouldReadMysql, shouldWriteFirebase } from '@/core/writeMode';
import { getDocFromServer } from '@/platform/documents';
import { GENERAL_CHAT_ID, getMessageDoc } from '@/services/paths';
import type { Message } from '@/services/records';
import { type DocumentId, isDocumentId } from '@/services/talk/ids';
import { messageFromDocument, messageFromDto } from '@/services/talk/messages';
import { findChatMessage } from '@/services/userData';
import { isRefusal } from '@/services/userData/refusals';
import type { ChatRoomId } from '../state';

/** A message in the room that holds it. */
export type MessageInRoom = ChatRoomId & Pick<Message, 'id' | 'uid' | 'created_at'>;

/** The same with what it says of its other half. */
export type MessagePlace = MessageInRoom & Pick<Message, 'generalMessageId' | 'source'>;

/** Where a message's document lies, or would lie. */
export type MessageAddress = ChatRoomId & { id: DocumentId };

const isGeneral = ({ collection, idCollection }: ChatRoomId): boolean =>
  collection === 'chat' && idCollection === GENERAL_CHAT_ID;

/** The copy of a message in the general room, or what a copy there was made of. */
export function linkedPlace(message: MessagePlace): MessageAddress | undefined {
  const { source, generalMessageId } = message;
  const [idCollection, id] = isGeneral(message)
    ? [source?.idCollection, source?.messageId]
    : [GENERAL_CHAT_ID, generalMessageId];
  return idCollection && isDocumentId(id) ? { collection: 'chat', idCollection, id } : undefined;
}

/** Anybody can write a link into a message: it counts when the other one links back and has the same author. */
export function isLinkedBack(message: MessageInRoom, other: Message | undefined): boolean {
  if (!other || other.uid !== message.uid) return false;
  if (isGeneral(message)) return other.generalMessageId === message.id;
  return other.source?.messageId === message.id && other.source.idCollection === message.idCollection;
}

/** What may not be read is as good as none; without an answer nobody knows. */
function noneIfRefused(error: unknown): undefined {
  if (!isRefusal(error)) throw error;
}

/** As whichever store has it. */
async function readMessage(
  { id, ...room }: MessageAddress,
  { uid: author, created_at: written }: MessageInRoom,
): Promise<Message | undefined> {
  const mode = getWriteMode('chat');
  if (shouldWriteFirebase(mode)) {
    const found = await getDocFromServer(getMessageDoc({ id, ...room })).catch(noneIfRefused);
    const message = found?.exists() ? messageFromDocument(found.id, found.data() ?? {}) : undefined;
    if (message || !shouldReadMysql(mode)) return message;
  }
  const found = await findChatMessage(id, room.idCollection, { author, written }).catch(noneIfRefused);
  return found && messageFromDto(found);
}

/** The other half of a message; nothing when there is none, or when the link isn't one. Fails when nobody can tell. */
export async function findLinked(
  message: MessageInRoom,
  place: MessageAddress | undefined,
): Promise<MessageInRoom | undefined> {
  const other = place && (await readMessage(place, message));
  return place && other && isLinkedBack(message, other)
    ? { ...place, uid: other.uid, created_at: other.created_at }
    : undefined;
}
