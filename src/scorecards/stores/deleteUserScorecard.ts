import * as v from 'valibot';
import { analytics } from '@/core/analytics';
import { serviceNow } from '@/core/serviceTime';
import { getWriteMode, shouldWriteMysql } from '@/core/writeMode';
import { outgoing } from '@/services/userData';
import { findOwnChange, setOwnChange } from './ownChanges';
import { type EventId, findDocuments } from './readScorecards';
import { settleDocuments } from './settleDocuments';
import { deleteFromService } from './settleService';

const reset = outgoing('scorecard reset', {
  label: 'scorecards',
  params: v.object({ user_id: v.string(), event_id: v.string(), saved_at: v.number() }),
  subjectOf: ({ event_id }) => `scorecard:${event_id}`,
  async send({ user_id: userId, event_id: eventId, saved_at: resetAt }) {
    const hasService = shouldWriteMysql(getWriteMode('scorecards'));
    const { documents } = await findDocuments(userId, eventId);
    // Both have to come to an end before anything else happens to the scorecard.
    const [inDocuments, inService] = await Promise.allSettled([
      settleDocuments({ userId, eventId, resetAt }),
      hasService && deleteFromService(userId, eventId),
    ]);
    if (inDocuments.status === 'rejected') throw inDocuments.reason;
    if (inService.status === 'rejected') throw inService.reason;
    return documents.length > 0 || inService.value;
  },
});

/** Deletes an event's scorecard wherever it may lie; fails unless all of it is gone. */
export async function deleteUserScorecard(userId: string, eventId: EventId): Promise<void> {
  const target = { user_id: userId, event_id: String(eventId) };
  const before = findOwnChange(target)?.saved_at ?? 0;
  const change = { ...target, saved_at: Math.max(serviceNow(), before + 1) };
  const wasThere = await reset.tryNow(change);
  setOwnChange({ ...change, landedAt: Date.now() });
  if (wasThere) analytics.log('scorecard_reset');
}
