import { deleteUserScorecard } from './stores/deleteUserScorecard';
import { saveUserScorecard } from './stores/saveUserScorecard';

/** See `account/keptCalls`. */
export const scorecardCalls = {
  'scorecard save firebase': () => saveUserScorecard,
  'scorecard save mysql': () => saveUserScorecard,
  'scorecard reset firebase': () => deleteUserScorecard,
  'scorecard reset mysql': () => deleteUserScorecard,
};
