import * as v from 'valibot';
import { analytics } from '@/core/analytics';
import { serviceNow } from '@/core/serviceTime';
import { answerPatience, startPatience } from '@/core/times';
import { answerWithin } from '@/core/utils/timeout';
import { getWriteMode, shouldWriteMysql } from '@/core/writeMode';
import { tryApi } from '@/services/userData';
import { findOwnChange, setOwnChange } from './ownChanges';
import { type EventId, findDocuments } from './readScorecards';
import { readResetTime } from './resets';
import { settleDocuments } from './settleDocuments';
import { deleteFromService, settleService } from './settleService';
import { storeCalls } from './storeCalls';

const params = v.object({ user_id: v.string(), event_id: v.string(), saved_at: v.number() });

const inDocuments = storeCalls('firebase', 'reset', {
  params,
  async send({ user_id, event_id, saved_at }) {
    const { documents } = await findDocuments(user_id, event_id);
    await settleDocuments({ userId: user_id, eventId: event_id, resetAt: saved_at });
    return documents.length > 0;
  },
});
const inService = storeCalls('mysql', 'reset', {
  params,
  send: ({ user_id, event_id }) => deleteFromService(user_id, event_id),
});

/**
 * Deletes an event's scorecard wherever it may lie, also what a clock that was ahead has saved; fails unless all of it
 * is gone, or nobody knows after ten seconds. It may still go then.
 */
export async function deleteUserScorecard(userId: string, eventId: EventId, savedAt = 0): Promise<void> {
  const target = { user_id: userId, event_id: String(eventId) };
  const before = Math.max(savedAt, findOwnChange(target)?.saved_at ?? 0);
  const change = { ...target, saved_at: Math.max(serviceNow(), before + 1) };
  const deletion = answerWithin(answerPatience, async () => {
    const hasService = shouldWriteMysql(getWriteMode('scorecards'));
    // The documents come last: once they tell of a reset, it holds everywhere.
    const wasInService = hasService && (await inService.tryNow(change));
    const wasInDocuments = await inDocuments.tryNow(change);
    // Another device may have saved in between.
    if (hasService) await tryApi('scorecards:reset', () => settleService(userId, eventId));
    if (wasInService || wasInDocuments) analytics.log('scorecard_reset');
  });
  await deletion.catch(async (error: unknown) => {
    // Only its answer may have been lost.
    const resetAt = await answerWithin(startPatience, () => readResetTime(userId, eventId)).catch(() => 0);
    if (resetAt < change.saved_at) throw error;
  });
  setOwnChange({ ...change, landedAt: Date.now() });
}
