import { type DocumentData, deleteDoc, getFirestore, runTransaction } from '@/platform/documents';
import { getMessageDoc, getMessagePath } from '@/services/paths';
import { recordAt } from '@/services/talk/authorship';
import { CHAT_REPORT_LIMIT, hasReaction } from '@/services/talk/messages';
import { chatStatus, writeUserData } from '@/services/userData';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { liveRoom } from '../room/liveRoom';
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

/** A message and its copy are reported as one: what was known of either counts. */
function joinReports(halves: DocumentData[]): Reports {
  const reportedBy = Object.assign({}, ...halves.map((half) => half.reportedBy)) as Record<string, true>;
  const counts = halves.map(({ reportCount }) => (typeof reportCount === 'number' ? reportCount : 0));
  return { reportCount: Math.max(...counts, Object.keys(reportedBy).length), reportedBy };
}

/** Counts the report in the documents of the message and its other half; nothing for a message without one. */
const reportDocuments = (message: MessagePlace, userId: string) =>
  runTransaction(getFirestore(), async (transaction) => {
    const own = await transaction.get(getMessageDoc(message));
    if (!own.exists()) return undefined;
    const place = linkedPlace(message);
    const other = place && (await transaction.get(getMessageDoc(place)));
    const isLinked = other !== undefined && isLinkedBack(message, other.data());
    const found = isLinked ? [own, other] : [own];
    const reports = joinReports(found.map((document) => document.data() ?? {}));
    const { already, reportCount, reportedBy, remove } = addReport(reports, userId);
    if (!already) for (const { ref } of found) transaction.update(ref, { reportCount, reportedBy });
    return { remove, documents: found.map(({ ref }) => ref) };
  });

/** Reports a message; so many reports together remove it. False when it could not be reported. */
export async function reportMessage(message: MessagePlace, userId: string): Promise<boolean> {
  try {
    const reported = shouldWriteFirebase(getWriteMode('chat')) ? await reportDocuments(message, userId) : undefined;
    if (reported?.remove) await Promise.all(reported.documents.map((found) => deleteDoc(found).catch(() => {})));
    const { id, uid: author, idCollection: chat_id } = message;
    // The service counts the reports of what it alone knows, and hears what is to go.
    if (!reported || reported.remove) {
      const inDocuments = reported && Promise.resolve();
      const { ok } = await writeUserData('chat', {
        toMysql: () =>
          chatStatus.beside(inDocuments, {
            id,
            chat_id,
            status: 'deleted',
            author,
            ...recordAt(getMessagePath(message)),
          }),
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
