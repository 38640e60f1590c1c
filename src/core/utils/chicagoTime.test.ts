import { locale } from '@/platform/locale';
import { hour } from '../times';
import { CHICAGO_TZ, formatChicagoClockLabel, formatChicagoScheduleLabel, parseChicagoInstant } from './chicagoTime';

const iso = (...args: Parameters<typeof parseChicagoInstant>) => parseChicagoInstant(...args)?.toISOString() ?? null;
const march = Date.parse('2025-03-01T18:00:00Z');

it.each([
  // A wall time is Central, in winter and in summer.
  ['2025-01-04 19:30', undefined, '2025-01-05T01:30:00.000Z'],
  ['2025-07-04 20:00:59.123', undefined, '2025-07-05T01:00:00.000Z'],
  ['2025-07-04T20:00', undefined, '2025-07-05T01:00:00.000Z'],
  // An offset of its own holds.
  ['2025-07-04T20:00:00-05:00', undefined, '2025-07-05T01:00:00.000Z'],
  ['2025-07-04 20:00+0200', undefined, '2025-07-04T18:00:00.000Z'],
  ['2025-07-04T20:00:00z', undefined, '2025-07-04T20:00:00.000Z'],
  // A clock time takes the reference's Central date, which isn't always the UTC one.
  ['7 PM CT', march, '2025-03-02T01:00:00.000Z'],
  ['12:15 am', march, '2025-03-01T06:15:00.000Z'],
  ['7:05pm cdt', Date.parse('2025-07-05T03:00:00Z'), '2025-07-05T00:05:00.000Z'],
  ['7 PM CST', Date.parse('2025-07-05T03:00:00Z'), '2025-07-05T00:00:00.000Z'],
  ['8 PM', '2025-07-04 13:00', '2025-07-05T01:00:00.000Z'],
  // After midnight the evening goes on, also when its clocks change.
  ['12:30 AM CT', Date.parse('2025-03-02T01:00:00Z'), '2025-03-02T06:30:00.000Z'],
  ['3:30 AM', '2025-03-08 20:00', '2025-03-09T08:30:00.000Z'],
  ['6:59 AM', '2025-03-01 19:00', '2025-03-02T12:59:00.000Z'],
  ['7 AM', '2025-03-01 19:00', '2025-03-01T13:00:00.000Z'],
  // Epoch milliseconds.
  [march, undefined, '2025-03-01T18:00:00.000Z'],
  [` ${march} `, undefined, '2025-03-01T18:00:00.000Z'],
  // The hour that the clocks skip, and the one that comes twice.
  ['2025-03-09 02:30', undefined, '2025-03-09T08:30:00.000Z'],
  ['2025-11-02 01:30', undefined, '2025-11-02T06:30:00.000Z'],
  // Nothing that can be read.
  [null, march, null],
  ['', march, null],
  ['19:00', march, null],
  ['Main event 2', march, null],
  ['2025-02-30 20:00', march, null],
  ['7:75 PM', march, null],
])('reads %s with %s as %s', (value, reference, expected) => {
  expect(iso(value, reference)).toBe(expected);
});

it('agrees with the time-zone data for every half day of fifty years', () => {
  const central = new Intl.DateTimeFormat('en-CA', {
    timeZone: CHICAGO_TZ,
    dateStyle: 'short',
    timeStyle: 'short',
    hourCycle: 'h23',
  });
  const wrong: string[] = [];
  for (let at = Date.UTC(1988, 0, 1); at < Date.UTC(2038, 0, 1); at += 12 * hour) {
    const wall = central.format(at).replace(', ', ' ');
    if (parseChicagoInstant(wall)?.valueOf() !== at) wrong.push(wall);
  }
  expect(wrong).toEqual([]);
});

it('labels times in the zone and with the clock of the device', () => {
  const clock = jest.spyOn(locale, 'uses24HourClock');
  const start = new Date(2025, 6, 4, 19, 5).getTime();
  clock.mockReturnValue(false);
  expect(formatChicagoClockLabel(start)).toBe('7:05pm');
  expect(formatChicagoScheduleLabel(start)).toBe('Jul 4, 2025 / 7:05 pm');
  clock.mockReturnValue(true);
  expect(formatChicagoClockLabel(start)).toBe('19:05');
  expect(formatChicagoScheduleLabel(start)).toBe('Jul 4, 2025 19:05');
  expect(formatChicagoClockLabel('soon')).toBeNull();
});
