import type { FightEvent } from '@/services/records';

/** A new answer about an event, with the results of the one before where it has none: what was told once stays true. */
export const keepResults = (event: FightEvent, before: FightEvent | undefined): FightEvent =>
  event.event_results?.trim() || !before?.event_results ? event : { ...event, event_results: before.event_results };
