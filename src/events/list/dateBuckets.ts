import dayjs from 'dayjs';
import { serviceNow } from '@/core/serviceTime';
import { t, type Translate } from '@/core/shared/text';
import { getFirstDayOfWeekDate } from '@/core/utils';
import type { FightsType, FilterDate, FilterDateId } from '../state';
import type { FightEvent } from '@/services/records';

/** Texts of the sections and of the filter's options. */
export const FilterDatesDictionaries = {
  '': '',
  all_time: 'fights.filters.dates.allTime',
  live: 'fights.filters.dates.live',
  today: 'fights.filters.dates.today',
  tomorrow: 'fights.filters.dates.tomorrow',
  this_week: 'fights.filters.dates.thisWeek',
  this_month: 'fights.filters.dates.thisMonth',
  next_month: 'fights.filters.dates.nextMonth',
  this_year: 'fights.filters.dates.thisYear',
  next_year: 'fights.filters.dates.nextYear',
  later: 'fights.filters.dates.later',
  yesterday: 'fights.filters.dates.yesterday',
  last_week: 'fights.filters.dates.lastWeek',
  last_month: 'fights.filters.dates.lastMonth',
  last_year: 'fights.filters.dates.lastYear',
} as const satisfies Record<FilterDateId, string>;

export type FightsSectionData = { id: FilterDateId; title: string; data: FightEvent[] };

type Bucket = Exclude<FilterDateId, '' | 'all_time'>;
type SpanId = Exclude<Bucket, 'live' | 'later'>;
/** Its end belongs to the next one. */
type Span = [from: number, to: number];
type Rule = [bucket: Bucket, holds: (event: FightEvent) => boolean];

const OPTIONS: Record<FightsType, FilterDateId[]> = {
  past: [
    'all_time',
    'today',
    'yesterday',
    'this_week',
    'last_week',
    'this_month',
    'last_month',
    'this_year',
    'last_year',
  ],
  upcoming: ['all_time', 'today', 'tomorrow', 'this_week', 'this_month', 'next_month', 'this_year', 'next_year'],
};

const SECTIONS: Record<FightsType, Bucket[]> = {
  past: ['today', 'yesterday', 'this_week', 'last_week', 'this_month', 'last_month', 'this_year', 'last_year', 'later'],
  upcoming: ['live', 'today', 'tomorrow', 'this_week', 'this_month', 'next_month', 'this_year', 'next_year', 'later'],
};

export const createFilterDates = (type: FightsType): FilterDate[] =>
  OPTIONS[type].map((id) => ({ id, checked: id === 'all_time' }));

function createSpans(day: number): Record<SpanId, Span> {
  const today = dayjs(day);
  const week = dayjs(getFirstDayOfWeekDate(today.toDate()));
  // Each day has a beginning of its own: where the clocks change at midnight, it isn't 0:00.
  const span = (unit: 'day' | 'month' | 'year', distance: number): Span => {
    const start = (at: number) => today.add(at, unit).startOf(unit).valueOf();
    return [start(distance), start(distance + 1)];
  };
  const weekFrom = (days: number): Span => {
    const start = (at: number) => week.add(at, 'day').startOf('day').valueOf();
    return [start(days), start(days + 7)];
  };
  return {
    today: span('day', 0),
    tomorrow: span('day', 1),
    this_week: weekFrom(0),
    this_month: span('month', 0),
    next_month: span('month', 1),
    this_year: span('year', 0),
    next_year: span('year', 1),
    yesterday: span('day', -1),
    last_week: weekFrom(-7),
    last_month: span('month', -1),
    last_year: span('year', -1),
  };
}

/** In the order in which an event is tried against them. Plain numbers: a long list asks thousands of times. */
function createRules(now: number, day: number): Rule[] {
  const spans = createSpans(day);
  const isLive = ({ start, finish }: FightEvent) => start.valueOf() < now && finish.valueOf() > now;
  const isWithin = (time: number, [from, to]: Span) => time >= from && time < to;
  const starts = (id: SpanId): Rule => [id, ({ start }) => isWithin(start.valueOf(), spans[id])];
  /** An event that runs now also belongs to the span of its last moment. */
  const touches = (id: SpanId): Rule => [
    id,
    (event) =>
      isWithin(event.start.valueOf(), spans[id]) || (isLive(event) && isWithin(event.finish.valueOf() - 1, spans[id])),
  ];
  return [
    ['live', isLive],
    starts('today'),
    starts('tomorrow'),
    starts('this_week'),
    touches('this_month'),
    touches('next_month'),
    touches('this_year'),
    touches('next_year'),
    starts('yesterday'),
    starts('last_week'),
    starts('last_month'),
    starts('last_year'),
    ['later', () => true],
  ];
}

/** Whether a filter's dates end before the last of the events, so that the rest of the list has none of them. */
export function areDatesLoaded(
  events: readonly FightEvent[],
  options: readonly FilterDate[],
  type: FightsType,
  day = serviceNow(),
): boolean {
  const last = events.findLast(({ start }) => start.isValid())?.start.valueOf() ?? NaN;
  const spans: Partial<Record<FilterDateId, Span>> = createSpans(day);
  const chosen = options.filter(({ checked }) => checked);
  return (
    chosen.length > 0 &&
    chosen.every(({ id }) => {
      const [from, to] = spans[id] ?? [-Infinity, Infinity];
      return type === 'past' ? last < from : last >= to;
    })
  );
}

/** The date sections of a list; under a filter, events outside its options are left out, as is what is over from those to come. */
export function filterFightsEventsByDates(
  events: readonly FightEvent[],
  options: readonly FilterDate[],
  translate: Translate = t,
  type: FightsType = 'upcoming',
  now = serviceNow(),
  day = now,
): FightsSectionData[] {
  const chosen = new Set(options.filter(({ checked }) => checked).map(({ id }) => id));
  const isOpen = options.length === 0 || chosen.has('all_time');
  const rules = createRules(now, day).filter(([bucket]) => isOpen || chosen.has(bucket));

  const buckets = new Map<Bucket, FightEvent[]>();
  for (const event of events) {
    if (type === 'upcoming' && event.finish.valueOf() < now) continue;
    const [bucket] = rules.find(([, holds]) => holds(event)) ?? [];
    if (!bucket) continue;
    const data = buckets.get(bucket);
    if (data) data.push(event);
    else buckets.set(bucket, [event]);
  }
  return SECTIONS[type].flatMap((id) => {
    const data = buckets.get(id);
    return data ? [{ id, title: translate(FilterDatesDictionaries[id]), data }] : [];
  });
}
