import { serviceNow } from '@/core/serviceTime';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { deleteDoc, updateDoc } from '@/platform/documents';
import { getMessageDoc, getMessagePath } from '@/services/paths';
import { recordAt } from '@/services/talk/authorship';
import { type ChatMessageStatus, chatStatus, writeUserData, writtenOrKept } from '@/services/userData';
import { liveRoom } from '../room/liveRoom';
import { findLinked, type MessageAddress, type MessagePlace } from './links';

/** Hides, shows or deletes a message and its other half, for administrators; false when no store took it. */
export async function moderateMessage(message: MessagePlace, status: ChatMessageStatus): Promise<boolean> {
  const places: MessageAddress[] = [message];
  const write = (place: MessageAddress) => {
    const found = getMessageDoc(place);
    return writtenOrKept(status === 'deleted' ? deleteDoc(found) : updateDoc(found, { visible: status }));
  };
  const writeAll = async () => {
    const linked = await findLinked(message);
    if (linked) places.push(linked);
    await Promise.all(places.map(write));
  };
  const inDocuments = shouldWriteFirebase(getWriteMode('chat')) ? writeAll() : undefined;
  const { id, uid: author, idCollection: chat_id } = message;
  const { ok } = await writeUserData('chat', {
    toFirebase: inDocuments && (() => inDocuments),
    toMysql: () =>
      chatStatus.beside(inDocuments, {
        id,
        chat_id,
        status,
        author,
        ...recordAt(getMessagePath(message)),
        ...(inDocuments && { at: serviceNow() }),
      }),
  });
  for (const place of ok ? places : []) {
    liveRoom(place).change(place.id, (shown) => (status === 'deleted' ? undefined : { ...shown, visible: status }));
  }
  return ok;
}
