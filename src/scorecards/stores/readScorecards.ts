import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { getWriteMode, shouldReadMysql } from '@/core/writeMode';
import { getDocs, onSnapshot, query, type QueryDocumentSnapshot, where } from '@/platform/documents';
import { getScorecardsDocs } from '@/services/paths';
import { getIdentifiedUser, listScorecards, type ScorecardDto } from '@/services/userData';
import { readScorecard, scorecardOfDocument, type ScorecardListItem, type UserScorecard } from '../scorecardRecord';
import { joinAll } from './joinScorecards';
import { isSameEvent } from './mergeScorecards';
import { findKeptScorecard } from './ownChanges';

export type EventId = string | number;

export const scorecardsOf = (userId: string) => query(getScorecardsDocs(), where('user_id', '==', userId));

const eventOf = (document: QueryDocumentSnapshot): unknown =>
  (document.data().user_scorecard as { event_id?: unknown } | undefined)?.event_id;

/** The documents of an event's scorecard. Without a connection the device may know of none, or not of all. */
export async function findDocuments(userId: string, eventId: EventId) {
  const { docs, metadata } = await getDocs(scorecardsOf(userId));
  return { documents: docs.filter((document) => isSameEvent(eventOf(document), eventId)), isSure: !metadata.fromCache };
}

export async function listFromService(userId: string): Promise<ScorecardDto[]> {
  const items = getIdentifiedUser()?.uid === userId ? await listScorecards() : null;
  if (!items) throw new Error('The service lists scorecards for their owner only.');
  return items;
}

/** Nothing for an item without a usable scorecard. */
export function toListItem({ id, event_id, firestore_id, payload }: ScorecardDto): ScorecardListItem | undefined {
  const scorecard = readScorecard(payload);
  return scorecard && { ...scorecard, event_id: scorecard.event_id ?? event_id, id: firestore_id || id };
}

async function readFromDocuments(userId: string, eventId: EventId): Promise<UserScorecard[]> {
  const { documents, isSure } = await findDocuments(userId, eventId);
  if (!documents.length && !isSure) throw new Error('Nobody could tell whether there is a scorecard.');
  return documents.flatMap((document) => scorecardOfDocument(document) ?? []);
}

async function readFromService(userId: string, eventId: EventId): Promise<UserScorecard[]> {
  const items = await listFromService(userId);
  return items.filter(({ event_id }) => isSameEvent(event_id, eventId)).flatMap((item) => toListItem(item) ?? []);
}

/** Tells of an event's scorecard whenever the documents change, until the function it gives is called. */
export const followUserScorecard = (userId: string, eventId: EventId, tell: (scorecard?: UserScorecard) => void) =>
  onSnapshot(
    scorecardsOf(userId),
    ({ docs }) => {
      const documents = docs.filter((document) => isSameEvent(eventOf(document), eventId));
      const copies: UserScorecard[] = documents.flatMap((document) => scorecardOfDocument(document) ?? []);
      tell(joinAll(copies));
    },
    () => {},
  );

/**
 * The scorecard of an event, wherever the write mode put it; null when there is none. Fails when the store that
 * decides, the one that every save goes to, could not tell. The other is only waited for a little. What this device has
 * still to tell them counts too.
 */
export async function findUserScorecard(userId: string, eventId: EventId): Promise<UserScorecard | null> {
  const mode = getWriteMode('scorecards');
  const documents = readFromDocuments(userId, eventId);
  const service = shouldReadMysql(mode) ? readFromService(userId, eventId) : Promise.resolve([]);
  const [decisive, other] = mode === 'mysql' ? [service, documents] : [documents, service];
  const answers = await Promise.allSettled([decisive, withTimeout(other, startPatience)]);
  const stored = answers.flatMap((answer) =>
    answer.status === 'fulfilled' && Array.isArray(answer.value) ? answer.value : [],
  );
  const kept = findKeptScorecard({ user_id: userId, event_id: String(eventId) });
  const copies = kept ? [...stored, kept] : stored;
  if (!copies.length && answers[0].status === 'rejected') throw answers[0].reason;
  return joinAll(copies) ?? null;
}
