import { useProcessingRun } from '@/core/processing';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { store } from '@/core/store';
import { recordFailure } from '@/services/userData';
import { currentUserScorecardState } from '../state';
import { deleteUserScorecard } from '../stores/deleteUserScorecard';
import { findOwnChange } from '../stores/ownChanges';
import { isScorecardOpen, type ScorecardTarget, showScorecard } from './openScorecard';
import { forgetUnsaved } from './unsavedRounds';

/** Deletes the stored scorecard and starts over; true when all of it is gone, as far as anybody knew of one. */
export function useResetScore({ card, userId, eventId }: ScorecardTarget) {
  const t = useTranslate();
  const processing = useProcessingRun();
  const navigation = useAppNavigation();

  const onPressReset = async (): Promise<boolean> => {
    const shown = store.get(currentUserScorecardState(card));
    const saved = userId ? findOwnChange({ user_id: userId, event_id: String(eventId) })?.scorecard : undefined;
    const task = processing.run(t('scorecards.resetScore'));
    try {
      if (userId && eventId !== undefined) await deleteUserScorecard(userId, eventId);
    } catch (error) {
      recordFailure('scorecards:reset', error);
      // Rounds that no store has ever had can go without one.
      if (shown || saved) return false;
    } finally {
      task.stop();
    }
    forgetUnsaved(card);
    if (!isScorecardOpen(card)) return true;
    showScorecard(card, null);
    if (shown) navigation.goBack();
    return true;
  };
  return { onPressReset };
}
