type Started = { start_at: number };

// Where an event stands whose start isn't known, whichever comes first: last.

export const bySoonest = (one: Started, other: Started): number =>
  (one.start_at || Infinity) - (other.start_at || Infinity) || 0;

export const byLatest = (one: Started, other: Started): number =>
  (other.start_at || -Infinity) - (one.start_at || -Infinity) || 0;
