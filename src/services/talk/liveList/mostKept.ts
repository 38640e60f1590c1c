/** So many of the newest stay at hand while nobody reads further back. */
export const MOST_KEPT = 200;
