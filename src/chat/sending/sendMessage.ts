import { getSendLock, stampSendLock } from '@/account/useSendLock';
import { adminKeySelector } from '@/core/admin/flags';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { nextFrame } from '@/core/utils/timeout';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { setDoc } from '@/platform/documents';
import { GENERAL_CHAT_ID, getMessageDoc, getSendMessageDoc } from '@/services/paths';
import type { Message, MessageReply, MessageSource } from '@/services/records';
import { tellAuthor } from '@/services/talk/authorship';
import type { DocumentId } from '@/services/talk/ids';
import { type ChatMessageBody, chatPost, createRetryIds, isSignedIn, writtenOrKept } from '@/services/userData';
import { liveRoom, nextMessageTime } from '../room/liveRoom';
import type { ChatRoomId } from '../state';
import { shouldMirrorChatToGeneral } from './chatRooms';

/** What a copy in the general room tells of the room it comes from. */
export type ChatMirror = {
  title: string;
  /** When that room stops taking messages. */
  hideInputTime?: number;
};

export type SendRequest = ChatRoomId & { message: string; mirror?: ChatMirror; reply?: MessageReply };

const retryIds = createRetryIds<DocumentId>();

const sourceOf = (idCollection: string, messageId: DocumentId, mirror: ChatMirror | undefined): MessageSource => ({
  idCollection,
  title: mirror?.title.trim() || 'Event',
  messageId,
  ...(mirror?.hideInputTime && { hideInputTime: mirror.hideInputTime }),
});

/**
 * Posts a message, and its copy in the general room. It shows in the room at once, and disappears again when this
 * fails. Done means that the store the app relies on has it, or that the device keeps it until there is a connection.
 */
export async function sendMessage({ idCollection, collection, message, mirror, reply }: SendRequest): Promise<void> {
  const text = message.trim();
  if (!text) return;
  const uid = store.get(userAuthDocIdSelect);
  if (!uid || getSendLock()) throw new Error('The user may not write now.');

  const room = { idCollection, collection };
  const key = JSON.stringify([uid, room, text]);
  const id = retryIds.take(key, () => getSendMessageDoc(room).id);
  const live = liveRoom(room);
  const fields = {
    uid,
    created_at: nextMessageTime(),
    message: text,
    ...(store.get(adminKeySelector('isPostAsBrand')) && { as_brand: true as const }),
    ...(reply && { reply }),
  } satisfies Omit<Message, 'id'>;
  live.addOwn({ id, ...fields });

  try {
    // The writing waits until the message is drawn.
    await nextFrame();
    const isCopied = collection === 'chat' && (await shouldMirrorChatToGeneral(idCollection));
    if (!isSignedIn(uid)) throw new Error('Somebody else is signed in.');
    const general = { collection: 'chat', idCollection: GENERAL_CHAT_ID };
    const copy = isCopied ? getSendMessageDoc(general) : undefined;
    const links = copy && { generalMessageId: copy.id };
    const { uid: _author, message: body, ...shared } = fields;
    const event_id = idCollection === GENERAL_CHAT_ID ? null : idCollection;
    const posted: ChatMessageBody = {
      firestore_id: id,
      chat_id: idCollection,
      event_id,
      body,
      payload: { collection, ...shared, ...links },
    };

    const document = getMessageDoc({ id, ...room });
    tellAuthor(document.path, { uid, text, at: fields.created_at });
    const mode = getWriteMode('chat');
    const isDocument = shouldWriteFirebase(mode);
    stampSendLock('lockSendChat');
    const written = isDocument ? writtenOrKept(setDoc(document, { ...fields, ...links })) : chatPost.tryOrKeep(posted);
    const storeOwn = () => live.storeOwn(id);
    // All of it is kept before anything is waited for: the app may be closed meanwhile.
    if (mode === 'both') chatPost.keep({ ...posted, document: document.path }, written).then(storeOwn, storeOwn);
    if (copy) {
      const source = sourceOf(idCollection, id, mirror);
      const payload = { collection: 'chat', ...shared, source };
      const copied = { ...posted, firestore_id: copy.id, chat_id: GENERAL_CHAT_ID, payload };
      if (mode !== 'firebase') void chatPost.keep(isDocument ? { ...copied, document: copy.path } : copied, written);
      // Without its copy the message is still said.
      if (isDocument) setDoc(copy, { ...fields, source }).catch(() => {});
    }
    await written;
    if (mode !== 'both') storeOwn();
  } catch (error) {
    live.change(id, () => undefined);
    retryIds.giveBack(key, id);
    throw error;
  }
}
