import dayjs, { type Dayjs } from 'dayjs';
import type { FightEvent } from '../records';

type SentTime = string | null | undefined;

/** An absent time is no time, where the date library would take it for now. */
export const contentTime = (text: SentTime): Dayjs => dayjs(text ?? null);

/** So long an event lasts whose end the service doesn't tell. */
const USUAL_HOURS = 6;

/** The time fields of an event record. */
export function eventTimes(
  startAt: SentTime,
  finishAt: SentTime,
): Pick<FightEvent, 'start' | 'start_at' | 'finish' | 'finish_at' | 'created_at' | 'updated_at' | 'deleted_at'> {
  const start = contentTime(startAt);
  const told = contentTime(finishAt);
  const finish = told.isValid() ? told : start.add(USUAL_HOURS, 'hour');
  const changed = startAt ?? '';
  return {
    start,
    start_at: start.valueOf(),
    finish,
    finish_at: finish.valueOf(),
    created_at: changed,
    updated_at: changed,
    deleted_at: null,
  };
}
