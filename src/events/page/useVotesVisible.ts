/*
 * Turns the phase of an event into the names of the moments that hold now, in the order of the
 * flags.
 */
import { times } from '@/core/times';
import { useIsPast } from '@/services/lists';

type Phase = { isEventNow: boolean; isPastEvent: boolean; isPastFinishEvent: boolean; isReminder: boolean };

const VOTING_TIME = 3 * times.hour;

/** The moments for which a poll question may say that it is open. */
export function useVotesVisible(
  { isEventNow, isPastEvent, isPastFinishEvent, isReminder }: Phase,
  start_at: number,
): string[] {
  // For a start at 12:00 this turns true past 15:00, which ends now even if the event still runs.
  const isLate = useIsPast(start_at + VOTING_TIME);
  const flags = {
    now: isEventNow && !isLate,
    past: isPastEvent,
    now_up: !isPastEvent || !isLate,
    reminder: isReminder,
    past_finish: isPastFinishEvent,
  };
  return Object.entries(flags).flatMap(([name, holds]) => (holds ? [name] : []));
}
