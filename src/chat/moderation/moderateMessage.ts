import * as v from 'valibot';
import { serviceNow } from '@/core/serviceTime';
import { second } from '@/core/times';
import { timeout } from '@/core/utils/timeout';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { updateDoc } from '@/platform/documents';
import { getMessageDoc } from '@/services/paths';
import { documentId, isDocumentId, remarkId } from '@/services/talk/ids';
import { type ChatMessageStatus, chatStatus, outgoing, writeUserData } from '@/services/userData';
import { decisiveService } from '@/services/watched';
import { liveRoom } from '../room/liveRoom';
import { findLinked, linkedPlace, type MessageInRoom, type MessagePlace } from './links';

/** In every store that has it; false when all refuse. */
async function moderateHalf(half: MessageInRoom, status: ChatMessageStatus): Promise<boolean> {
  const { collection, idCollection, id, uid: author, created_at: written } = half;
  const room = { collection, idCollection };
  const document = isDocumentId(id) ? getMessageDoc({ ...room, id }) : undefined;
  const isInDocuments = document !== undefined && shouldWriteFirebase(getWriteMode('chat'));
  const told = { id, chat_id: idCollection, status, author, written, ...(isInDocuments && { at: serviceNow() }) };
  const { ok } = await writeUserData('chat', {
    // A deleted one stays, so that nobody else can write under its id.
    toFirebase: document && (() => updateDoc(document, { visible: status })),
    toMysql: () => Promise.race([chatStatus.keep(told), timeout(second)]),
  });
  if (ok) liveRoom(room).change(id, (shown) => (status === 'deleted' ? undefined : { ...shown, visible: status }));
  return ok;
}

const address = { collection: v.string(), idCollection: v.string() };

/** The same for the other half, which somebody has to be asked for: now, or as soon as there is an answer. */
export const linkedChatStatus = outgoing('linked chat status', {
  label: 'chat:linked',
  get service() {
    return decisiveService('chat');
  },
  params: v.object({
    message: v.object({ ...address, id: remarkId, uid: v.string(), created_at: v.number() }),
    linked: v.object({ ...address, id: documentId }),
    status: v.picklist(['visible', 'invisible', 'deleted']),
  }),
  subjectOf: ({ message }) => `linked chat status:${message.collection}/${message.idCollection}/${message.id}`,
  join: (_earlier, later) => later,
  async send({ message, linked, status }) {
    const half = await findLinked(message, linked);
    if (half) await moderateHalf(half, status);
  },
});

/** Hides, shows or deletes a message and its other half, for administrators; false when that was refused. */
export async function moderateMessage(message: MessagePlace, status: ChatMessageStatus): Promise<boolean> {
  const { collection, idCollection, id, uid, created_at } = message;
  const linked = linkedPlace(message);
  const isTaken = moderateHalf(message, status);
  // Kept at once: the app may be closed meanwhile.
  if (linked)
    void linkedChatStatus.keep({ message: { collection, idCollection, id, uid, created_at }, linked, status });
  return isTaken;
}
