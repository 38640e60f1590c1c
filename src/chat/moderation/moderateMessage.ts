import { deleteDoc, updateDoc } from '@/platform/documents';
import { getMessageDoc } from '@/services/paths';
import { notifyChatPosted } from '@/services/talk/postedSignals';
import { type ChatMessageStatus, moderateChatMessage, writeUserData, writtenOrKept } from '@/services/userData';
import { liveRoom } from '../messages/liveRoom';
import { findLinkedDoc, linkedPlace, type MessagePlace } from './links';

/** Tells the service, which sees to the linked message itself. */
export async function postStatus({ id, idCollection }: MessagePlace, status: ChatMessageStatus): Promise<void> {
  await moderateChatMessage(id, status);
  notifyChatPosted(idCollection);
}

/** Shows in the rooms at once what became of a message and its other half. */
function showStatus(message: MessagePlace, status: ChatMessageStatus): void {
  for (const place of [message, linkedPlace(message)]) {
    if (place)
      liveRoom(place).change(place.id, (shown) => (status === 'deleted' ? undefined : { ...shown, visible: status }));
  }
}

/** Hides, shows or deletes a message and its other half, for administrators; false when no store took it. */
export async function moderateMessage(message: MessagePlace, status: ChatMessageStatus): Promise<boolean> {
  const { ok } = await writeUserData('chat', {
    async toFirebase() {
      const documents = [getMessageDoc(message), await findLinkedDoc(message)].filter((found) => found !== undefined);
      await Promise.all(
        documents.map((found) =>
          writtenOrKept(status === 'deleted' ? deleteDoc(found) : updateDoc(found, { visible: status })),
        ),
      );
    },
    toMysql: () => postStatus(message, status),
  });
  if (ok) showStatus(message, status);
  return ok;
}
