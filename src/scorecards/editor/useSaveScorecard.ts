import { analytics } from '@/core/analytics';
import { store } from '@/core/store';
import type { ScorecardParams } from '../feature';
import { currentUserScorecardState, pointsState, savedPointsState } from '../state';
import { saveUserScorecard } from '../stores/saveUserScorecard';
import { newScorecard } from './newScorecard';
import type { ScorecardTarget } from './openScorecard';
import { withPoints } from './scorecardPoints';

/** Saves what the editor shows; true when a store has it. One may also take it later, when there is a connection. */
export const useSaveScorecard =
  ({ card, userId }: ScorecardTarget, params: ScorecardParams, onSaved: () => void) =>
  async (): Promise<boolean> => {
    const current = store.get(currentUserScorecardState(card));
    const scorecard = current ?? newScorecard(params);
    if (!scorecard) return false;
    const points = store.get(pointsState(card));
    const onStored = () => {
      // Points that changed meanwhile are still to be saved.
      store.set(savedPointsState(card), points);
      analytics.log('scorecard_saved');
      onSaved();
    };
    return saveUserScorecard(userId, withPoints(card, scorecard), { isNew: !current, onStored });
  };
