/*
 * Checks how events are sorted into date sections, and when the events of the chosen dates count
 * as loaded, for fixed moments in several time zones. standAt sets zone, country and clock, and
 * has to run before events are built and sorted, because the limits of days, weeks, months and
 * years follow from all three. sections then reduces the result to short texts per section, which
 * the tests compare. After each test the real clock, the country and the zone are put back.
 */
import { runInThisContext } from 'node:vm';
import dayjs from 'dayjs';
import { locale } from '@/platform/locale';
import type { FightsType, FilterDateId } from '../state';
import type { FightEvent } from '@/services/records';
import { areDatesLoaded, createFilterDates, filterFightsEventsByDates } from './dateBuckets';

// The clock follows the real process; tests are given a copy of its environment.
const { env } = runInThisContext('process') as NodeJS.Process;
const ownZone = env.TZ;

/**
 * May be called more than once in a test: the later call replaces the zone, the country and the
 * moment of the earlier one.
 */
function standAt(place: { zone: string; country: string }, now: string) {
  env.TZ = place.zone;
  jest.spyOn(locale, 'country').mockReturnValue(place.country);
  jest.useFakeTimers({ now: new Date(now) });
}

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  // Assigning undefined to a variable of the environment would store the text 'undefined' as a
  // zone, so a variable that wasn't set has to be deleted.
  if (ownZone === undefined) delete env.TZ;
  else env.TZ = ownZone;
});

const NEW_YORK = { zone: 'America/New_York', country: 'US' };
const BERLIN = { zone: 'Europe/Berlin', country: 'DE' };
const AUCKLAND = { zone: 'Pacific/Auckland', country: 'NZ' };

/**
 * Only the fields that the sorting and these tests read. The title keeps the start as it was
 * written, so an expected text doesn't change with the zone. The length decides whether an event
 * still runs: from 1:00Z with 5 hours it lasts until 6:00Z.
 */
const event = (start: string, hours = 5) =>
  ({ title: start, start: dayjs(start), finish: dayjs(start).add(hours, 'hour') }) as FightEvent;

/** The starts in each section, without what follows the hour. */
function sections(starts: (string | FightEvent)[], type: FightsType = 'upcoming', on?: FilterDateId[]) {
  // Without `on` there are no options at all, which means no filter. With it, the full set of the
  // type is built and just the named ones are checked.
  const options = on ? createFilterDates(type).map(({ id }) => ({ id, checked: on.includes(id) })) : [];
  const events = starts.map((start) => (typeof start === 'string' ? event(start) : start));
  // Titles are passed through untranslated and then dropped. Since toEqual ignores the order of
  // keys, the order of sections isn't checked here, but the order of events within one is, through
  // the joined text.
  return Object.fromEntries(
    filterFightsEventsByDates(events, options, (key) => key, type).map(({ id, data }) => [
      id,
      data.map(({ title }) => title.slice(0, 13)).join(' '),
    ]),
  );
}

describe('one moment at the turn of the year, in three time zones', () => {
  const NOW = '2026-01-01T03:30Z';
  const STARTS = [
    '2026-01-01T01:00Z',
    '2026-01-01T04:30Z',
    '2026-01-01T05:30Z',
    '2026-01-01T12:00Z',
    '2026-01-02T12:00Z',
    '2026-01-04T06:00Z',
    '2026-01-20T20:00Z',
    '2026-02-10T20:00Z',
    '2026-07-01T20:00Z',
    '2027-03-01T20:00Z',
    '2028-03-01T20:00Z',
  ];
  // 2026-01-01T05:30Z is 0:30 on 1 January in New York, so tomorrow, but 6:30 in Berlin and 18:30
  // in Auckland, so today. 2026-01-04T06:00Z is 1:00 on Sunday in New York, where a new week has
  // begun, and falls through to next_month; in the other two places it is still this week. The
  // first event runs from 1:00Z to 6:00Z and is live in all three.
  test.each([
    [
      'New York, 22:30 on New Year’s Eve',
      NEW_YORK,
      22,
      {
        live: '2026-01-01T01',
        today: '2026-01-01T04',
        tomorrow: '2026-01-01T05 2026-01-01T12',
        this_week: '2026-01-02T12',
        next_month: '2026-01-04T06 2026-01-20T20',
        next_year: '2026-02-10T20 2026-07-01T20',
        later: '2027-03-01T20 2028-03-01T20',
      },
    ],
    [
      'Berlin, 4:30 on New Year’s Day',
      BERLIN,
      4,
      {
        live: '2026-01-01T01',
        today: '2026-01-01T04 2026-01-01T05 2026-01-01T12',
        tomorrow: '2026-01-02T12',
        this_week: '2026-01-04T06',
        this_month: '2026-01-20T20',
        next_month: '2026-02-10T20',
        this_year: '2026-07-01T20',
        next_year: '2027-03-01T20',
        later: '2028-03-01T20',
      },
    ],
    [
      'Auckland, 16:30 on New Year’s Day',
      AUCKLAND,
      16,
      {
        live: '2026-01-01T01',
        today: '2026-01-01T04 2026-01-01T05',
        tomorrow: '2026-01-01T12',
        this_week: '2026-01-02T12 2026-01-04T06',
        this_month: '2026-01-20T20',
        next_month: '2026-02-10T20',
        this_year: '2026-07-01T20',
        next_year: '2027-03-01T20',
        later: '2028-03-01T20',
      },
    ],
  ])('%s', (_name, place, hour, expected) => {
    standAt(place, NOW);
    // Makes sure that the zone has really taken effect; otherwise a wrong section below could come
    // from the set-up.
    expect(new Date().getHours()).toBe(hour);
    expect(sections(STARTS)).toEqual(expected);
  });
});

test('at midnight tomorrow becomes today', () => {
  const starts = ['2025-06-14T20:00-04:00', '2025-06-15T20:00-04:00'];
  standAt(NEW_YORK, '2025-06-13T23:59:59-04:00');
  // 13 June 2025 is a Friday and the American week ends with Saturday, so the event of Sunday the
  // 15th is past this_week and goes to this_month.
  expect(sections(starts)).toEqual({ tomorrow: '2025-06-14T20', this_month: '2025-06-15T20' });
  standAt(NEW_YORK, '2025-06-14T00:00:01-04:00');
  expect(sections(starts)).toEqual({ today: '2025-06-14T20', tomorrow: '2025-06-15T20' });
});

test('an event at midnight belongs to the day, the month and the year that begin with it', () => {
  const LONDON = { zone: 'Europe/London', country: 'GB' };
  standAt(LONDON, '2027-07-30T12:00+01:00');
  const midnight = '2027-08-01T00:00+01:00';
  expect(sections(['2027-07-31T00:00+01:00', midnight])).toEqual({
    tomorrow: '2027-07-31T00',
    next_month: midnight.slice(0, 13),
  });
  // What ends with the month isn't in the next one.
  standAt(LONDON, '2027-07-31T22:00+01:00');
  // The first event still runs at 22:00 and finishes exactly at midnight. Its last moment, finish
  // minus one millisecond, is in July, so next_month doesn't take it.
  expect(sections([event('2027-07-31T19:00+01:00', 5), midnight], 'upcoming', ['next_month'])).toEqual({
    next_month: midnight.slice(0, 13),
  });
});

test('a day begins when its clocks say so', () => {
  // On 25 April 2025 Cairo went from 23:59 to 1:00.
  standAt({ zone: 'Africa/Cairo', country: 'EG' }, '2025-04-25T12:00+03:00');
  // With its 5 hours the event from 1:00 is over at 6:00, before the noon of the test, and is left
  // out here. The past list below shows that 1:00 counts as part of the 25th.
  expect(sections(['2025-04-25T01:00+03:00', '2025-04-26T00:30+03:00'])).toEqual({ tomorrow: '2025-04-26T00' });
  expect(sections(['2025-04-25T01:00+03:00'], 'past')).toEqual({ today: '2025-04-25T01' });
});

test('past events go to the first span that holds them', () => {
  const starts = [
    '2023-01-01T01:00-05:00',
    '2022-12-31T20:00-05:00',
    '2022-12-28T20:00-05:00',
    '2022-12-10T20:00-05:00',
    '2022-06-10T20:00-05:00',
    '2021-06-10T20:00-05:00',
  ];
  // A year and a week begin together.
  standAt(NEW_YORK, '2023-01-01T12:00-05:00');
  // The spans overlap and the first rule that fits wins: 28 December is also in last_month and
  // last_year, but last_week is tried before them.
  expect(sections(starts, 'past')).toEqual({
    today: '2023-01-01T01',
    yesterday: '2022-12-31T20',
    last_week: '2022-12-28T20',
    last_month: '2022-12-10T20',
    last_year: '2022-06-10T20',
    later: '2021-06-10T20',
  });
  // In Berlin the same evening was after midnight, in the week that began on Monday.
  standAt(BERLIN, '2023-01-01T12:00-05:00');
  expect(sections(starts.slice(1, 3), 'past')).toEqual({ today: '2022-12-31T20', this_week: '2022-12-28T20' });
});

// Each row gives the list, the checked options, the start of the last event and the answer. The
// option that reaches furthest decides: this_week ends at 0:00 on 8 June, so after an event of 7
// June more may follow, after one of 8 June none. An 'unknown' start is skipped, and the event
// before it, of 1 June, isn't earlier than yesterday's beginning.
test.each<[FightsType, FilterDateId[], string, boolean]>([
  ['upcoming', ['today', 'this_week'], '2025-06-07T20:00-04:00', false],
  ['upcoming', ['today', 'this_week'], '2025-06-08T20:00-04:00', true],
  ['upcoming', ['all_time'], '2025-06-08T20:00-04:00', false],
  ['past', ['last_year', 'yesterday'], '2024-01-02T20:00-05:00', false],
  ['past', ['last_year', 'yesterday'], '2023-12-30T20:00-05:00', true],
  ['past', ['yesterday'], 'unknown', false],
])('the %s events of %j are all there when the last is of %s: %s', (type, on, last, isComplete) => {
  standAt(NEW_YORK, '2025-06-01T12:00-04:00');
  const options = createFilterDates(type).map(({ id }) => ({ id, checked: on.includes(id) }));
  expect(areDatesLoaded([event('2025-06-01T20:00-04:00'), event(last)], options, type)).toBe(isComplete);
  // Without events the last start is NaN. Each comparison with it is false, so an empty list never
  // counts as loaded.
  expect(areDatesLoaded([], options, type)).toBe(false);
});

test('a filter leaves out what none of its options holds', () => {
  standAt(NEW_YORK, '2025-06-01T01:00-04:00');
  const overMidnight = event('2025-05-31T22:00-04:00');
  const starts = [overMidnight, '2025-06-01T20:00-04:00', '2025-06-20T20:00-04:00', '2026-06-20T20:00-04:00'];
  // The event from 22:00 to 3:00 is running at 1:00, but 'today' asks only for the start, which
  // was yesterday.
  expect(sections(starts, 'upcoming', ['today'])).toEqual({ today: '2025-06-01T20' });
  // What still runs belongs to the month in which it ends, too.
  expect(sections(starts, 'upcoming', ['this_month'])).toEqual({
    this_month: '2025-05-31T22 2025-06-01T20 2025-06-20T20',
  });
  expect(sections(starts, 'upcoming', ['all_time'])).toEqual(sections(starts));
  // A running event goes to the bucket 'live', for which the past list has no section, so it isn't
  // shown there.
  expect(sections([overMidnight], 'past')).toEqual({});
});
