/*
 * Works out the names of the moments that hold from the phase passed in and the service's clock,
 * read once per call.
 */
import { serviceNow } from '@/core/serviceTime';
import { times } from '@/core/times';

type Phase = { isEventNow: boolean; isPastEvent: boolean; isPastFinishEvent: boolean; isReminder: boolean };

const VOTING_TIME = 3 * times.hour;

/** The moments for which a poll question may say that it is open. */
export function getVotesVisible(
  { isEventNow, isPastEvent, isPastFinishEvent, isReminder }: Phase,
  startAt: number,
): string[] {
  // The last moment still counts: a start at 12:00 is early up to and including 15:00.
  const isEarly = serviceNow() <= startAt + VOTING_TIME;
  const flags = {
    now: isEventNow && isEarly,
    past: isPastEvent,
    now_up: !isPastEvent || isEarly,
    reminder: isReminder,
    past_finish: isPastFinishEvent,
  };
  return Object.entries(flags).flatMap(([name, holds]) => (holds ? [name] : []));
}
