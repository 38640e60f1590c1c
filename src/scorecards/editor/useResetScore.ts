import { useProcessingRun } from '@/core/processing';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { store } from '@/core/store';
import { recordFailure } from '@/services/userData';
import { currentUserScorecardState } from '../state';
import { deleteUserScorecard } from '../stores/deleteUserScorecard';
import { isScorecardOpen, type ScorecardTarget, showScorecard } from './openScorecard';
import { forgetUnsaved } from './unsavedRounds';

/** Deletes the stored scorecard and starts over; true when all of it is gone. */
export function useResetScore({ card, userId, eventId }: ScorecardTarget) {
  const t = useTranslate();
  const processing = useProcessingRun();
  const navigation = useAppNavigation();

  const onPressReset = async (): Promise<boolean> => {
    const task = processing.run(t('scorecards.resetScore'));
    try {
      if (userId && eventId !== undefined) await deleteUserScorecard(userId, eventId);
    } catch (error) {
      recordFailure('scorecards:reset', error);
      return false;
    } finally {
      task.stop();
    }
    forgetUnsaved(card);
    if (!isScorecardOpen(card)) return true;
    const wasStored = store.get(currentUserScorecardState(card)) !== null;
    showScorecard(card, null);
    if (wasStored) navigation.goBack();
    return true;
  };
  return { onPressReset };
}
