import dayjs from 'dayjs';
import { useDeviceValue } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { locale } from '@/platform/locale';
import type { FightEvent } from '@/services/records';

/** "Sat, Mar 8  ·  9:00 PM"; nothing for a time that nobody knows. */
export function whenLine(ms: number): string {
  const start = dayjs(ms);
  if (!start.isValid()) return '';
  return `${start.format('ddd, MMM D')}  ·  ${start.format(locale.uses24HourClock() ? 'HH:mm' : 'h:mm A')}`;
}

/** "Sat, Mar 8, 2025". */
export function pastDateLine(ms: number): string {
  const start = dayjs(ms);
  return start.isValid() ? start.format('ddd, MMM D, YYYY') : '';
}

/** A date text in the language, time zone and clock of now, also in a card that isn't drawn again. */
export function useDateText<Time>(format: (time: Time) => string, time: Time): string {
  useTranslate();
  return useDeviceValue(() => format(time));
}

/** The picture of an event's card. */
export const posterOf = ({ image_data }: Pick<FightEvent, 'image_data'>): string | undefined =>
  image_data?.thumb_src || image_data?.src || undefined;
