import { type DocumentData, deleteDoc, getFirestore, runTransaction } from '@/platform/documents';
import { getMessageDoc } from '@/services/paths';
import { CHAT_REPORT_LIMIT, hasReaction } from '@/services/talk/messages';
import { chatStatus, writeUserData } from '@/services/userData';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { liveRoom } from '../messages/liveRoom';
import { isLinkedBack, linkedPlace, type MessagePlace } from './links';

type Reports = { reportCount: number; reportedBy: Record<string, true> };

export function addReport(data: DocumentData, userId: string): Reports & { already: boolean; remove: boolean } {
  const reportCount = typeof data.reportCount === 'number' ? data.reportCount : 0;
  const reportedBy = (data.reportedBy ?? {}) as Record<string, true>;
  if (hasReaction(reportedBy, userId)) return { already: true, reportCount, reportedBy, remove: false };
  return {
    already: false,
    reportCount: reportCount + 1,
    reportedBy: { ...reportedBy, [userId]: true },
    remove: reportCount + 1 >= CHAT_REPORT_LIMIT,
  };
}

/** Counts the report in the documents of the message and its other half; nothing for a message without one. */
const reportDocuments = (message: MessagePlace, userId: string) =>
  runTransaction(getFirestore(), async (transaction) => {
    const own = await transaction.get(getMessageDoc(message));
    const data = own.data();
    if (!data) return undefined;
    const place = linkedPlace(message);
    const other = place && (await transaction.get(getMessageDoc(place)));
    const isLinked = other !== undefined && isLinkedBack(message, other.data());
    const found = isLinked ? [own, other] : [own];
    for (const document of found) {
      const { already, reportCount, reportedBy } = addReport(document.data() ?? {}, userId);
      if (!already) transaction.update(document.ref, { reportCount, reportedBy });
    }
    return { remove: addReport(data, userId).remove, documents: found.map(({ ref }) => ref) };
  });

/** Reports a message; so many reports together remove it. False when it could not be reported. */
export async function reportMessage(message: MessagePlace, userId: string): Promise<boolean> {
  try {
    const reported = shouldWriteFirebase(getWriteMode('chat')) ? await reportDocuments(message, userId) : undefined;
    if (reported?.remove) await Promise.all(reported.documents.map((found) => deleteDoc(found).catch(() => {})));
    const { id, idCollection: chat_id } = message;
    // The service counts the reports of what it alone knows, and hears what is to go.
    if (!reported || reported.remove) {
      const inDocuments = reported && Promise.resolve();
      const { ok } = await writeUserData('chat', {
        toMysql: () => chatStatus.beside(inDocuments, { id, chat_id, status: 'deleted' }),
      });
      if (!ok && !reported) return false;
    }
    liveRoom(message).change(message.id, (shown) =>
      reported?.remove ? undefined : { ...shown, reportedBy: { ...shown.reportedBy, [userId]: true } },
    );
    return true;
  } catch {
    return false;
  }
}
