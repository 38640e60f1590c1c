/*
 * Counts a user's report on a message and its other half, and takes both away when the limit is
 * reached. The other half is looked up first; then one transaction joins what both documents know
 * and writes the new count to each. A removal follows outside the transaction, and the service is
 * told when it is a removal or when the documents could not count the report. The rooms on the
 * device change last, so a report that failed before leaves them as they were.
 */
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { type DocumentData, deleteDoc, getFirestore, runTransaction } from '@/platform/documents';
import { getMessageDoc } from '@/services/paths';
import { isDocumentId } from '@/services/talk/ids';
import { CHAT_REPORT_LIMIT, hasReaction } from '@/services/talk/messages';
import { chatStatus, writeUserData } from '@/services/userData';
import { liveRoom } from '../room/liveRoom';
import { findLinked, linkedPlace, type MessageInRoom, type MessagePlace } from './links';

type Reports = { reportCount: number; reportedBy: Record<string, true> };

/**
 * Calculates without writing. With a count of 2 from a and b, a report by c gives 3, while another
 * by a leaves 2 and sets `already`. A repeated report never asks for removal, even when the count
 * has reached the limit.
 */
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
  // Somebody who reported both halves becomes one key here, and a half without reportedBy adds
  // nothing.
  const reportedBy = Object.assign({}, ...halves.map((half) => half.reportedBy)) as Record<string, true>;
  const counts = halves.map(({ reportCount }) => (typeof reportCount === 'number' ? reportCount : 0));
  // The highest number rather than the sum, because a report is written to both halves and would
  // count twice. Counts of 2 and 1 with the reporters a, b and c give 3.
  return { reportCount: Math.max(...counts, Object.keys(reportedBy).length), reportedBy };
}

/** Counts the report in the documents of a message's halves; nothing when the message has none. */
const reportDocuments = (halves: MessageInRoom[], userId: string) =>
  runTransaction(getFirestore(), async (transaction) => {
    // A half whose id can't be a document's drops out, so `places` may be shorter than `halves`
    // and begin with the other half.
    const places = halves.flatMap(({ id, ...room }) => (isDocumentId(id) ? getMessageDoc({ ...room, id }) : []));
    // All reads come before the first update, as a Firestore transaction demands.
    const found = await Promise.all(places.map((place) => transaction.get(place)));
    const [own] = found;
    // Comparing the ids notices when the message itself dropped out above. Without its own
    // document nothing is counted here, and the caller turns to the service.
    if (own?.id !== halves[0]?.id || !own?.exists()) return undefined;
    const documents = found.filter((document) => document.exists());
    const reports = joinReports(documents.map((document) => document.data() ?? {}));
    const { already, reportCount, reportedBy, remove } = addReport(reports, userId);
    // Both documents get the joined result, so halves that differed agree afterwards.
    if (!already) for (const { ref } of documents) transaction.update(ref, { reportCount, reportedBy });
    return { remove, documents: documents.map(({ ref }) => ref) };
  });

/** The service counts the reports of what it alone knows, and hears what is to go. */
async function reportToService(half: MessageInRoom, isRemoved: boolean) {
  const { id, uid: author, idCollection: chat_id, created_at: written } = half;
  const report = { id, chat_id, status: 'deleted', author, written } as const;
  const toMysql = () => chatStatus.beside(isRemoved ? Promise.resolve() : undefined, report);
  return (await writeUserData('chat', { toMysql })).ok;
}

/** Reports a message together with its other half; so many reports remove both. False when it could not be reported. */
export async function reportMessage(message: MessagePlace, userId: string): Promise<boolean> {
  try {
    // When nobody can tell whether there is another half this throws, and the report ends as false
    // before anything is written.
    const linked = await findLinked(message, linkedPlace(message));
    const halves = linked ? [message, linked] : [message];
    const reported = shouldWriteFirebase(getWriteMode('chat')) ? await reportDocuments(halves, userId) : undefined;
    const isRemoved = reported?.remove ?? false;
    // A document that can't be deleted doesn't stop the rest: the service still hears of the
    // removal.
    if (isRemoved) await Promise.all(reported?.documents.map((found) => deleteDoc(found).catch(() => {})) ?? []);
    if (!reported || isRemoved) {
      // Both halves are told, but only the answer for the message itself is looked at, and a
      // refusal counts only when the documents took no report.
      const [isTold] = await Promise.all(halves.map((half) => reportToService(half, isRemoved)));
      if (!isTold && !reported) return false;
    }
    for (const half of halves)
      liveRoom(half).change(half.id, (shown) =>
        isRemoved ? undefined : { ...shown, reportedBy: { ...shown.reportedBy, [userId]: true } },
      );
    return true;
  } catch {
    return false;
  }
}
