/*
 * Tests the small pure helpers that turn raw values into what a screen shows or opens: ages,
 * addresses, distances, ban ends, links, week starts and list layout. Most cases are tables of
 * input and expected output, chosen at the edges where a result changes. Only the week test
 * replaces the clock and the country.
 */
import dayjs from 'dayjs';
import { locale } from '@/platform/locale';
import { times } from '../times';
import { addressFormat, addressFormatStreet } from './address';
import { DistanceMeters, DistanceToMile } from './distance';
import { howMuchTimePassed } from './elapsedTime';
import { isUrl, toNumber } from './guards';
import { isModerationActive, moderationExpiryMs } from './moderation';
import { pictureUrl } from './pictureUrl';
import { getParam, getParams } from './queryString';
import { getSectionColumns, getSectionEndPlaceholderText } from './sections';
import { resolveFullFightWatchUrl } from './watchLinks';
import { getFirstDayOfWeekDate } from './weekStart';

/**
 * Stands in for the translator: it returns the key and, if there is one, the count, so a test sees
 * which text was chosen.
 */
const t = (key: string, values?: { count?: number }) => [key, values?.count].filter(Boolean).join(' ');

// Units are cut, not rounded: 45 days are one month, and 364 days are still 12 months because a
// year isn't full. A start in the future fits no unit and reads as recent.
it.each([
  [times.minute, 'times.minute 1'],
  [times.minute - 1, 'times.recently'],
  [-times.day, 'times.recently'],
  [45 * times.day, 'times.month 1'],
  [364 * times.day, 'times.month 12'],
  [2 * times.year, 'times.year 2'],
])('says that %d ms passed as %s', (passed, expected) => {
  expect(howMuchTimePassed(1_700_000_000_000, 1_700_000_000_000 + passed, { t })).toBe(expected);
});

it('has no age for a time that is missing or unreadable', () => {
  expect(howMuchTimePassed(undefined, Date.now(), { t })).toBe('');
  expect(howMuchTimePassed('never', dayjs(), { t })).toBe('');
  // One millisecond fills no unit, so elseDate gets the start and its text replaces "recently".
  expect(howMuchTimePassed(5, 6, { t, elseDate: (start) => `at ${start}` })).toBe('at 5');
});

it('formats addresses', () => {
  const components = { building: '12', city: 'Chicago', state: 'IL', zip: '60601' };
  expect(addressFormat({ text: 'Main St', components })).toBe('12 Main St, Chicago, IL 60601');
  expect(addressFormat({ text: '', components: { city: 'Chicago' } })).toBe('Chicago');
  expect(addressFormatStreet({ text: 'Main St', components })).toBe('12 Main St, 60601');
  expect(addressFormatStreet({ text: '', components: { zip: ' 60601 ' } })).toBe('60601');
  expect(addressFormatStreet({})).toBe('');
});

// With 0 digits toBeCloseTo accepts a difference below one half, here half a kilometre or half a
// mile.
it('measures distances', () => {
  const london = { latitude: 51.5074, longitude: -0.1278 };
  const paris = { latitude: 48.8566, longitude: 2.3522 };
  expect(DistanceMeters(london, paris) / 1000).toBeCloseTo(343.6, 0);
  expect(DistanceToMile(london, paris)).toBeCloseTo(213.5, 0);
  expect(DistanceToMile(paris, paris)).toBe(0);
});

// Numbers below 1,000,000,000,000 are taken as seconds and multiplied by 1000; from there on they
// are milliseconds already. Zero, NaN and digits in a string give no end.
it.each([
  [null, null],
  [0, null],
  ['1700000000', null],
  [NaN, null],
  [999_999_999_999, 999_999_999_999_000],
  [1_000_000_000_000, 1_000_000_000_000],
])('reads the moderation end %j as %j', (value, expected) => {
  expect(moderationExpiryMs(value)).toBe(expected);
});

it('ends a ban exactly at its end', () => {
  // The end is in seconds and the current time in milliseconds; the last active moment is one
  // millisecond before the end.
  expect(isModerationActive(1_700_000_000, 1_699_999_999_999)).toBe(true);
  expect(isModerationActive(1_700_000_000, 1_700_000_000_000)).toBe(false);
});

// "id" must not match inside "uuid". A value runs to the next "&", so a nested address keeps its
// own "?" and "=", and an empty value counts as absent.
it('reads whole parameter names', () => {
  expect(getParam('https://a.example/b?uuid=5&id=3', 'id')).toBe('3');
  expect(getParam('https://a.example/b?uuid=5', 'id')).toBeUndefined();
  expect(getParam('https://a.example/b?to=https://c.example/?d=1&e=', 'to')).toBe('https://c.example/?d=1');
  expect(getParam('https://a.example/b?to=1&e=', 'e')).toBeUndefined();
  expect(getParam(null, 'e')).toBeUndefined();
  expect([...getParams('x?a=1&b=&c=2=3')]).toEqual([
    ['a', '1'],
    ['c', '2'],
  ]);
});

// "soon" is no web address, so the highlights step in, trimmed and with their capital scheme
// accepted.
it('prefers the full fight to the highlights', () => {
  const highlights = ' HTTPS://h.example ';
  expect(resolveFullFightWatchUrl({ full_fight_url: 'soon', full_card_highlight_url: highlights })).toBe(
    'HTTPS://h.example',
  );
  expect(resolveFullFightWatchUrl({ full_fight_url: 'http://f', full_card_highlight_url: highlights })).toBe(
    'http://f',
  );
  expect(resolveFullFightWatchUrl({})).toBeNull();
});

// The blank inside a name is encoded, those around the address are trimmed, and what isn't a full
// address gives undefined.
it('asks for pictures with a blank in their name', () => {
  expect(['https://a.example/b c.jpg', ' https://a.example/b.jpg', 'b c.jpg', null].map(pictureUrl)).toEqual([
    'https://a.example/b%20c.jpg',
    'https://a.example/b.jpg',
    undefined,
    undefined,
  ]);
});

it('tells numbers and web addresses', () => {
  // Unreadable text gives the fallback, which is 0 unless one is passed.
  expect([toNumber('12'), toNumber(null), toNumber('x', 3), toNumber('x')]).toEqual([12, 0, 3, 0]);
  expect([isUrl('https://a.example/b c'), isUrl('https://a.example'), isUrl('a.example'), isUrl(5)]).toEqual([
    false,
    true,
    false,
    false,
  ]);
});

// The rows cover weeks that begin on Monday, Sunday, Saturday and Friday; an unknown country gets
// Monday.
it.each([
  // 2025-03-05 is a Wednesday, 2025-03-09 a Sunday.
  ['DE', '2025-03-09', '2025-03-03'],
  ['US', '2025-03-09', '2025-03-09'],
  ['EG', '2025-03-05', '2025-03-01'],
  ['MV', '2025-03-05', '2025-02-28'],
  [undefined, '2025-03-05', '2025-03-03'],
])('begins the week of %s on %s at %s', (country, today, expected) => {
  jest.spyOn(locale, 'country').mockReturnValue(country);
  // The time has no zone, so it is local, and the afternoon hour shows that the result goes back
  // to midnight.
  jest.useFakeTimers({ now: new Date(`${today}T15:30:00`) });
  expect(getFirstDayOfWeekDate()).toEqual(new Date(`${expected}T00:00:00`));
  jest.useRealTimers();
});

// Two items of 496 need 992, so 991 still gives one column. A window narrower than an item gets
// one as well.
it('counts the columns that fit', () => {
  const columns = [300, 991, 992, 1600].map((windowWidth) => getSectionColumns({ windowWidth, maxWidthItem: 496 }));
  expect(columns).toEqual([1, 1, 2, 3]);
});

// An error wins over everything, then the end of the list. With more to come, the wait text
// appears when nothing is loaded yet or the last element is in view.
it.each([
  [{ errorMessage: 'Broken', hasNextSection: false, sectionsLength: 2 }, 'Broken'],
  [{ hasNextSection: false, sectionsLength: 2 }, 'section.end'],
  [{ hasNextSection: true, sectionsLength: 0 }, 'section.errors.wait'],
  [{ hasNextSection: true, lastElementVisible: true, sectionsLength: 2 }, 'section.errors.wait'],
  [{ hasNextSection: true, lastElementVisible: false, sectionsLength: 2 }, undefined],
])('ends a list in state %j with %s', (state, expected) => {
  expect(getSectionEndPlaceholderText({ ...state, t })).toBe(expected);
});
