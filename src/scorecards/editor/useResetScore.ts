/*
 * Gives the editor its reset action: it clears the last problem, runs the reset under a processing
 * notice, and then either tells of the failure or goes back.
 */
import { useProcessingRun } from '@/core/processing';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { store } from '@/core/store';
import { currentUserScorecardState } from '../state';
import { findEditor, type ScorecardTarget, tellProblem } from './openScorecard';
import { resetScorecard } from './resetScorecard';

/** Starts the scorecard over, and leaves it when a stored one was opened. */
export function useResetScore(target: ScorecardTarget) {
  const t = useTranslate();
  const processing = useProcessingRun();
  const navigation = useAppNavigation();

  const onPressReset = async (): Promise<void> => {
    tellProblem(target.card, undefined);
    // Read before the reset, so it tells what was open when the button was pressed. A scorecard
    // first saved in this editor has `isNew` set and doesn't count as stored.
    const isStored = store.get(currentUserScorecardState(target.card)) !== null && !findEditor(target.card)?.isNew;
    const task = processing.run(t('scorecards.resetScore'));
    const isReset = await resetScorecard(target).finally(task.stop);
    // The editor is looked up again, since it may have closed during the wait; going back then
    // would leave another screen.
    if (!isReset) tellProblem(target.card, 'failed');
    else if (isStored && findEditor(target.card)) navigation.goBack();
  };
  return { onPressReset };
}
