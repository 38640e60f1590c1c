import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { getDoc } from '@/platform/documents';
import { getUserPrivateDoc } from '@/services/paths';
import { createScorecard, deleteScorecard, getIdentifiedUser, UserDataApiError } from '@/services/userData';
import { readScorecard, type UserScorecard } from '../scorecardRecord';
import { isNewer, isSameEvent, newerOf } from './mergeScorecards';
import { type EventId, findDocuments, listFromService } from './readScorecards';
import { resetTimeOf } from './settleDocuments';

const findItems = async (userId: string, eventId: EventId) =>
  (await listFromService(userId)).filter(({ event_id }) => isSameEvent(event_id, eventId));

const isGone = (error: unknown): boolean => error instanceof UserDataApiError && error.status === 404;

/** Deletes an event's scorecard at the service; answers whether there was one. */
export async function deleteFromService(userId: string, eventId: EventId): Promise<boolean> {
  const items = await findItems(userId, eventId);
  const deletions = items.map(({ id }) =>
    deleteScorecard(id).catch((error: unknown) => {
      if (!isGone(error)) throw error;
    }),
  );
  await Promise.all(deletions);
  return items.length > 0;
}

/**
 * Gives the service a scorecard, unless it has a newer one or a later reset took it away; answers with what holds.
 * The service takes whatever it is sent, so between the look and the write another device may still slip in.
 */
export async function settleService(
  userId: string,
  eventId: EventId,
  offered: UserScorecard,
): Promise<UserScorecard | undefined> {
  const hasDocuments = shouldWriteFirebase(getWriteMode('scorecards'));
  const [items, account, found] = await Promise.all([
    findItems(userId, eventId),
    hasDocuments ? getDoc(getUserPrivateDoc({ docId: userId })) : undefined,
    hasDocuments ? findDocuments(userId, eventId) : undefined,
  ]);
  if (account && !isNewer(offered, resetTimeOf(account, eventId))) return undefined;
  const newest = items.flatMap(({ payload }) => readScorecard(payload) ?? []).reduce(newerOf, offered);
  if (newest !== offered) return newest;
  if (getIdentifiedUser()?.uid !== userId) throw new Error('Somebody else is signed in.');
  await createScorecard({ event_id: Number(eventId), payload: offered, firestore_id: found?.documents[0]?.id });
  return offered;
}
