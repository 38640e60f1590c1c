/** Between the two boxers, so that the totals stand right above the points. */
export const MIDDLE_WIDTH = 40;
