import { analytics } from '@/core/analytics';
import { getWriteMode, shouldWriteMysql } from '@/core/writeMode';
import { deleteDoc } from '@/platform/documents';
import { deleteScorecard, UserDataApiError, writtenOrKept } from '@/services/userData';
import { isSameEvent } from './mergeScorecards';
import { setOwnChange } from './ownChanges';
import { type EventId, findDocuments, inScorecardOrder, listFromService } from './readScorecards';

async function deleteDocuments(userId: string, eventId: EventId): Promise<number> {
  const { documents, isSure } = await findDocuments(userId, eventId);
  if (!isSure) throw new Error('There may be documents that the device does not know.');
  await Promise.all(documents.map(({ ref }) => writtenOrKept(deleteDoc(ref))));
  return documents.length;
}

const isGone = (error: unknown): boolean => error instanceof UserDataApiError && error.status === 404;

async function deleteFromService(userId: string, eventId: EventId): Promise<number> {
  const items = (await listFromService(userId)).filter(({ event_id }) => isSameEvent(event_id, eventId));
  await Promise.all(
    items.map(({ id }) =>
      deleteScorecard(id).catch((error: unknown) => {
        if (!isGone(error)) throw error;
      }),
    ),
  );
  return items.length;
}

/** Deletes an event's scorecard wherever it may lie; fails unless all of it is gone. */
export const deleteUserScorecard = (userId: string, eventId: EventId): Promise<void> =>
  inScorecardOrder(userId, eventId, async () => {
    const hasService = shouldWriteMysql(getWriteMode('scorecards'));
    // Both have to come to an end before anything else happens to the scorecard.
    const deletions = await Promise.allSettled([
      deleteDocuments(userId, eventId),
      hasService ? deleteFromService(userId, eventId) : 0,
    ]);
    for (const deletion of deletions) if (deletion.status === 'rejected') throw deletion.reason;
    setOwnChange({ user_id: userId, event_id: String(eventId), landedAt: Date.now() });
    if (deletions.some((deletion) => deletion.status === 'fulfilled' && deletion.value))
      analytics.log('scorecard_reset');
  });
