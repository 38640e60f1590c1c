import { times } from '@/core/times';
import { useEventLive } from '@/services/lists';

type Phase = { isEventNow: boolean; isPastEvent: boolean; isPastFinishEvent: boolean; isReminder: boolean };

const VOTING_TIME = 3 * times.hour;

/** The moments for which a poll question may say that it is open. */
export function useVotesVisible(
  { isEventNow, isPastEvent, isPastFinishEvent, isReminder }: Phase,
  start_at: number,
): string[] {
  const { isPastFinishEvent: isLate } = useEventLive({ start_at, finish_at: start_at + VOTING_TIME });
  const flags = {
    now: isEventNow && !isLate,
    past: isPastEvent,
    now_up: !isPastEvent || !isLate,
    reminder: isReminder,
    past_finish: isPastFinishEvent,
  };
  return Object.entries(flags).flatMap(([name, holds]) => (holds ? [name] : []));
}
