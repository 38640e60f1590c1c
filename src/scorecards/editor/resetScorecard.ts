import { store } from '@/core/store';
import { recordFailure } from '@/services/userData';
import { currentUserScorecardState } from '../state';
import { deleteUserScorecard } from '../stores/deleteUserScorecard';
import { findOwnChange } from '../stores/ownChanges';
import { findEditor, type ScorecardTarget, showScorecard } from './openScorecard';
import { forgetUnsaved } from './unsavedRounds';

/** Deletes the stored scorecard and starts over; true when all of it is gone. */
export async function resetScorecard({ card, userId, eventId }: ScorecardTarget): Promise<boolean> {
  const shown = store.get(currentUserScorecardState(card));
  let isGone = true;
  const saved = userId ? findOwnChange({ user_id: userId, event_id: String(eventId) })?.scorecard : undefined;
  try {
    if (userId && eventId !== undefined) await deleteUserScorecard(userId, eventId, shown?.saved_at);
  } catch (error) {
    recordFailure('scorecards:reset', error);
    if (shown || saved) return false;
    // Rounds that no store has ever had can go without one.
    isGone = findEditor(card)?.isKnown ?? false;
  }
  forgetUnsaved(card);
  if (findEditor(card)) showScorecard(card, null);
  return isGone;
}
