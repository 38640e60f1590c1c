import dayjs, { type Dayjs } from 'dayjs';
import { hour, minute } from '../times';
import { clockPattern, scheduleWithoutWeekday } from './dateFormat';

/** Fight cards give their times without an offset in this zone. */
export const CHICAGO_TZ = 'America/Chicago';

export type TimeValue = number | string | null | undefined;

type DaylightRule = { since: number; start: [month: number, sunday: number]; end: [month: number, sunday: number] };

/**
 * Which Sunday of which month (0 is January) moves the clocks; -1 is the last one.
 * Worked out here because not every phone's engine converts between time zones.
 */
const DAYLIGHT_RULES: DaylightRule[] = [
  { since: 2007, start: [2, 2], end: [10, 1] },
  { since: 1987, start: [3, 1], end: [9, -1] },
  { since: 1967, start: [3, -1], end: [9, -1] },
];

function sundayOf(year: number, [month, count]: [number, number]): number {
  if (count < 0) {
    const lastDay = new Date(Date.UTC(year, month + 1, 0));
    return lastDay.getTime() - lastDay.getUTCDay() * 24 * hour;
  }
  const firstDay = new Date(Date.UTC(year, month, 1));
  return firstDay.getTime() + (((7 - firstDay.getUTCDay()) % 7) + (count - 1) * 7) * 24 * hour;
}

/** Central time less UTC, in ms. */
function offsetAt(instant: number): number {
  const year = new Date(instant - 6 * hour).getUTCFullYear();
  const rule = DAYLIGHT_RULES.find(({ since }) => year >= since);
  // Clocks move at 2:00 local time: 8:00 UTC in spring, 7:00 UTC in autumn.
  const isDaylight =
    rule && instant >= sundayOf(year, rule.start) + 8 * hour && instant < sundayOf(year, rule.end) + 7 * hour;
  return isDaylight ? -5 * hour : -6 * hour;
}

/** A wall time written as if it were UTC, as the instant it stands for. */
function fromWall(wall: number): number {
  const daylight = wall + 5 * hour;
  return offsetAt(daylight) === -5 * hour ? daylight : wall + 6 * hour;
}

const DATE_AND_WALL_TIME = /^(\d{4})-(\d{2})-(\d{2})[ T](\d{2}):(\d{2})(?::\d{2}(?:\.\d+)?)?$/;
const CLOCK_TIME = /^(\d{1,2})(?::(\d{2}))?\s*(AM|PM)\s*(?:CT|CST|CDT)?$/i;
const OFFSET = /(?:Z|[+-]\d{2}:?\d{2})$/i;
const ISO_DATE = /^\d{4}[-/]\d{1,2}(?:[-/]\d{1,2})?(?:[T ]|$)/;

function readDateAndWallTime(match: RegExpExecArray): number {
  const [year = 0, month = 0, date = 0, hours = 0, minutes = 0] = match.slice(1).map(Number);
  const midnight = new Date(Date.UTC(year, month - 1, date));
  const exists = midnight.getUTCMonth() === month - 1 && hours < 24 && minutes < 60;
  return exists ? fromWall(midnight.getTime() + hours * hour + minutes * minute) : NaN;
}

function readClockTime(match: RegExpExecArray, reference: TimeValue): number {
  const [, hours, minutes = '0', half = ''] = match;
  if (Number(minutes) > 59) return NaN;
  const start = readInstant(reference);
  const anchor = start ?? Date.now();
  const midnight = new Date(anchor + offsetAt(anchor)).setUTCHours(0, 0, 0, 0);
  const hourOfDay = (Number(hours) % 12) + (half.toUpperCase() === 'PM' ? 12 : 0);
  const wall = midnight + hourOfDay * hour + Number(minutes) * minute;
  const isAfterMidnight = start !== null && start - fromWall(wall) > 12 * hour;
  return fromWall(isAfterMidnight ? wall + 24 * hour : wall);
}

function readText(text: string, reference: TimeValue): number {
  if (/^\d+$/.test(text)) return Number(text);
  const wallTime = DATE_AND_WALL_TIME.exec(text);
  if (wallTime) return readDateAndWallTime(wallTime);
  const clockTime = CLOCK_TIME.exec(text);
  if (clockTime) return readClockTime(clockTime, reference);
  // Engines guess a date in almost any text with a number ("Fight 2"): only ISO dates are let through.
  if (!ISO_DATE.test(text)) return NaN;
  return OFFSET.test(text) && text.length > 10 ? Date.parse(toStrictIso(text)) : dayjs(text).valueOf();
}

/** "2025-07-04 20:00+0200" as every engine reads it. */
const toStrictIso = (text: string): string =>
  text
    .toUpperCase()
    .replace(' ', 'T')
    .replace(/([+-]\d{2})(\d{2})$/, '$1:$2');

function readInstant(value: TimeValue, reference?: TimeValue): number | null {
  if (value === null || value === undefined || value === '') return null;
  const instant = typeof value === 'number' ? value : readText(value.trim(), reference);
  return Number.isNaN(new Date(instant).getTime()) ? null : instant;
}

/**
 * Reads the start of a section or a bout. A bare clock time ("7 PM CT") takes its
 * Central date from `reference`, else from today. More than twelve hours before the
 * reference it is the next day's: "12:30 AM" on an evening of fights.
 */
export function parseChicagoInstant(value: TimeValue, reference?: TimeValue): Dayjs | null {
  const instant = readInstant(value, reference);
  return instant === null ? null : dayjs(instant);
}

/** "Jan 4, 2025 / 7:30 pm" in the device's zone. */
export const formatChicagoScheduleLabel = (value: TimeValue, reference?: TimeValue): string | null =>
  parseChicagoInstant(value, reference)?.format(scheduleWithoutWeekday()) ?? null;

/** "7:30pm" in the device's zone. */
export const formatChicagoClockLabel = (value: TimeValue, reference?: TimeValue): string | null =>
  parseChicagoInstant(value, reference)?.format(clockPattern()) ?? null;
