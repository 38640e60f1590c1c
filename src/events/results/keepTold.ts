import type { FightEvent } from '@/services/records';

/** A new answer about an event, with what it lacks of the one before: what was told once stays true. */
export const keepTold = (event: FightEvent, before: FightEvent | undefined): FightEvent => ({
  ...event,
  // Comments, chat and polls go by it.
  uuid: event.uuid || (before?.uuid ?? ''),
  event_results: event.event_results?.trim() ? event.event_results : before?.event_results || event.event_results,
});
