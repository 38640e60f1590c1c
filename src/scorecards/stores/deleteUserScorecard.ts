import * as v from 'valibot';
import { analytics } from '@/core/analytics';
import { serviceNow } from '@/core/serviceTime';
import { getWriteMode, shouldWriteMysql } from '@/core/writeMode';
import { findOwnChange, setOwnChange } from './ownChanges';
import { type EventId, findDocuments } from './readScorecards';
import { settleDocuments } from './settleDocuments';
import { deleteFromService } from './settleService';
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

/** Deletes an event's scorecard wherever it may lie; fails unless all of it is gone. */
export async function deleteUserScorecard(userId: string, eventId: EventId): Promise<void> {
  const target = { user_id: userId, event_id: String(eventId) };
  const before = findOwnChange(target)?.saved_at ?? 0;
  const change = { ...target, saved_at: Math.max(serviceNow(), before + 1) };
  const places = shouldWriteMysql(getWriteMode('scorecards')) ? [inDocuments, inService] : [inDocuments];
  // All have to come to an end before anything else happens to the scorecard.
  const resets = await Promise.allSettled(places.map((place) => place.tryNow(change)));
  for (const reset of resets) if (reset.status === 'rejected') throw reset.reason;
  setOwnChange({ ...change, landedAt: Date.now() });
  if (resets.some((reset) => reset.status === 'fulfilled' && reset.value)) analytics.log('scorecard_reset');
}
