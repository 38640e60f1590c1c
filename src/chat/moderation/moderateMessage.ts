import { deleteDoc, updateDoc } from '@/platform/documents';
import { getMessageDoc } from '@/services/paths';
import { notifyChatPosted } from '@/services/talk/postedSignals';
import { type ChatMessageStatus, moderateChatMessage, writeUserData, writtenOrKept } from '@/services/userData';
import { liveRoom } from '../messages/liveRoom';
import { findLinked, type MessageAddress, type MessagePlace } from './links';

/** Tells the service, which sees to the linked message itself. */
export async function postStatus({ id, idCollection }: MessagePlace, status: ChatMessageStatus): Promise<void> {
  await moderateChatMessage(id, status);
  notifyChatPosted(idCollection);
}

/** Hides, shows or deletes a message and its other half, for administrators; false when no store took it. */
export async function moderateMessage(message: MessagePlace, status: ChatMessageStatus): Promise<boolean> {
  const places: MessageAddress[] = [message];
  const write = (place: MessageAddress) => {
    const found = getMessageDoc(place);
    return writtenOrKept(status === 'deleted' ? deleteDoc(found) : updateDoc(found, { visible: status }));
  };
  const { ok } = await writeUserData('chat', {
    async toFirebase() {
      const linked = await findLinked(message);
      if (linked) places.push(linked);
      await Promise.all(places.map(write));
    },
    toMysql: () => postStatus(message, status),
  });
  for (const place of ok ? places : []) {
    liveRoom(place).change(place.id, (shown) => (status === 'deleted' ? undefined : { ...shown, visible: status }));
  }
  return ok;
}
