import dayjs, { type ConfigType } from 'dayjs';
import { locale } from '@/platform/locale';

const WEEKDAY = 'ddd, ';

const schedulePattern = (): string =>
  WEEKDAY + (locale.uses24HourClock() ? 'MMM D, YYYY HH:mm' : 'MMM D, YYYY / h:mm a');
export const scheduleWithoutWeekday = (): string => schedulePattern().slice(WEEKDAY.length);
export const clockPattern = (): string => (locale.uses24HourClock() ? 'HH:mm' : 'h:mma');

// The clock setting of the first label holds until the next start, so that the labels of one screen agree.
let pattern: string | undefined;

/** Date and time in the device's zone: "Sat, Jan 4, 2025 / 7:30 pm"; nothing for a time that nobody knows. */
export function dateFormat(time: ConfigType): string {
  const moment = dayjs(time);
  return moment.isValid() ? moment.format((pattern ??= schedulePattern())) : '';
}
