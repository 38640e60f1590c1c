import dayjs, { type Dayjs } from 'dayjs';
import type { Translate } from '../shared/text';
import { times } from '../times';

type Time = number | string | Date | Dayjs | null | undefined;

const UNITS = ['year', 'month', 'week', 'day', 'hour', 'minute'] as const;

// The date library reads an absent value as now.
const toMs = (time: Time): number => (time === null || time === undefined ? NaN : dayjs(time).valueOf());

/** "3 Hours ago": the largest whole unit between two moments; nothing for a start that nobody knows. */
export function howMuchTimePassed(
  start: Time,
  end: Time,
  { t, elseDate }: { t: Translate; elseDate?: (start: number) => string },
): string {
  const from = toMs(start);
  const passed = toMs(end) - from;
  const unit = UNITS.find((name) => passed >= times[name]);
  if (unit) return t(`times.${unit}`, { count: Math.trunc(passed / times[unit]) });
  if (elseDate) return elseDate(from);
  return Number.isNaN(from) ? '' : t('times.recently');
}
