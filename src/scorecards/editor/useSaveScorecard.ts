import { analytics } from '@/core/analytics';
import { t } from '@/core/shared/text';
import { store } from '@/core/store';
import { announce } from '@/platform/announce';
import type { ScorecardParams } from '../feature';
import { currentUserScorecardState } from '../state';
import { type SaveOutcome, saveUserScorecard } from '../stores/saveUserScorecard';
import { newScorecard } from './newScorecard';
import { findEditor, type ScorecardTarget, tellProblem } from './openScorecard';
import { noteSaved, withPoints } from './scorecardPoints';
import { forgetUnsaved, hasNewRounds, offerUnsaved, takeBackOffer } from './unsavedRounds';

/** Saves what the editor shows, and tells what is in the way. A store may also take it later. */
export const useSaveScorecard =
  ({ card, userId }: ScorecardTarget, params: ScorecardParams) =>
  async (): Promise<void> => {
    tellProblem(card, undefined);
    const stored = store.get(currentUserScorecardState(card));
    const editor = findEditor(card);
    const fresh = stored ? undefined : newScorecard(params);
    // Whatever the clock says, it is saved after the last reset.
    const scorecard = stored ?? (fresh && { ...fresh, saved_at: editor?.resetAt });
    if (!scorecard) return tellProblem(card, 'failed');
    if (editor && fresh) editor.isNew = true;
    let savedAt = 0;
    const tell = (outcome: SaveOutcome) => {
      if (outcome === 'failed') takeBackOffer(card, savedAt);
      // What is kept says nothing of a round that was scored meanwhile.
      if (outcome === 'kept' && hasNewRounds(card)) return;
      if (outcome !== 'stored') return tellProblem(card, outcome);
      forgetUnsaved(card, savedAt);
      noteSaved(card);
      analytics.log('scorecard_saved');
      tellProblem(card, undefined);
      announce(t('saved'));
    };
    const onOffered = (time: number) => {
      savedAt = time;
      offerUnsaved(card, stored, time);
    };
    tell(await saveUserScorecard(userId, withPoints(card, scorecard), { onOffered, onSettled: tell }));
  };
