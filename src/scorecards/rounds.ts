/** Rounds of a scorecard. */
export const maxRows = 12;
/** What the winner of a round gets, and where both boxers start. */
export const maxValue = 10;
export const newMinVal = 6;
export const maxScoreValue = maxRows * maxValue;

/** The keys of the rounds in a stored scorecard, in their order. */
export const ROUNDS: readonly string[] = Array.from({ length: maxRows }, (_, round) => `round_${round + 1}`);
