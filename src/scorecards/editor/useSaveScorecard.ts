import { analytics } from '@/core/analytics';
import { store } from '@/core/store';
import type { ScorecardParams } from '../feature';
import { currentUserScorecardState } from '../state';
import { type SaveOutcome, saveUserScorecard } from '../stores/saveUserScorecard';
import { newScorecard } from './newScorecard';
import type { ScorecardTarget } from './openScorecard';
import type { Problem } from './ProblemStrip';
import { noteSaved, withPoints } from './scorecardPoints';
import { forgetUnsaved, offerUnsaved, takeBackOffer } from './unsavedRounds';

/** Saves what the editor shows, and tells what is in the way. A store may also take it later. */
export const useSaveScorecard =
  ({ card, userId }: ScorecardTarget, params: ScorecardParams, onProblem: (problem: Problem | undefined) => void) =>
  async (): Promise<void> => {
    onProblem(undefined);
    const stored = store.get(currentUserScorecardState(card));
    const scorecard = stored ?? newScorecard(params);
    if (!scorecard) return onProblem('failed');
    let savedAt = 0;
    const tell = (outcome: SaveOutcome) => {
      if (outcome === 'failed') takeBackOffer(card, savedAt);
      if (outcome !== 'stored') return onProblem(outcome);
      forgetUnsaved(card, savedAt);
      noteSaved(card);
      analytics.log('scorecard_saved');
      onProblem(undefined);
    };
    const onOffered = (time: number) => {
      savedAt = time;
      offerUnsaved(card, stored, time);
    };
    tell(await saveUserScorecard(userId, withPoints(card, scorecard), { onOffered, onSettled: tell }));
  };
