import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { createScorecard, deleteScorecard, getIdentifiedUser, isNotFound } from '@/services/userData';
import { readScorecard, type UserScorecard } from '../scorecardRecord';
import { isSaved, joinAll, sinceReset } from './joinScorecards';
import { isSameEvent } from './mergeScorecards';
import { type EventId, findDocuments, listFromService } from './readScorecards';
import { readResetTime } from './resets';

const findItems = async (userId: string, eventId: EventId) =>
  (await listFromService(userId)).filter(({ event_id }) => isSameEvent(event_id, eventId));

/** Deletes an event's scorecard at the service; answers whether there was one. */
export async function deleteFromService(userId: string, eventId: EventId): Promise<boolean> {
  const items = await findItems(userId, eventId);
  const deletions = items.map(({ id }) =>
    deleteScorecard(id).catch((error: unknown) => {
      if (!isNotFound(error)) throw error;
    }),
  );
  await Promise.all(deletions);
  return items.length > 0;
}

/**
 * Gives the service what the stores have of a scorecard, and what is offered, without the rounds that a reset took;
 * answers with what holds. The service takes whatever it is sent, and another device may slip in between the look and
 * the write, so it looks again.
 */
export async function settleService(
  userId: string,
  eventId: EventId,
  offered?: UserScorecard,
  looks = 4,
): Promise<UserScorecard | undefined> {
  const hasDocuments = shouldWriteFirebase(getWriteMode('scorecards'));
  const reset = readResetTime(userId, eventId);
  const [items, resetAt, documents] = await Promise.all([
    findItems(userId, eventId),
    // Where the service alone has scorecards, it needs no other.
    hasDocuments ? reset : reset.catch(() => 0),
    hasDocuments ? findDocuments(userId, eventId).then((found) => found.documents) : [],
  ]);
  const stored = items.flatMap(({ payload }) => readScorecard(payload) ?? []);
  const copies = documents.flatMap((document) => readScorecard(document.data().user_scorecard) ?? []);
  const known = joinAll([...stored, ...copies, offered]);
  const joined = known && sinceReset(known, resetAt);
  if (!joined && items.length) await deleteFromService(userId, eventId);
  if (!joined || !looks || stored.some((copy) => isSaved(copy, joined))) return joined;
  if (getIdentifiedUser()?.uid !== userId) throw new Error('Somebody else is signed in.');
  await createScorecard({ event_id: Number(eventId), payload: joined, firestore_id: documents[0]?.id });
  return settleService(userId, eventId, joined, looks - 1);
}
