/*
 * Checks how a fight card's times, titles, rounds and weights are put into words. Times are read
 * as Chicago time, and the expected labels are formatted from UTC instants in the device's own
 * zone, so the tests hold wherever they run.
 */
import dayjs from 'dayjs';
import { t } from '@/core/shared/text';
import { localizeWeightLabel } from '../localizeWeightLabel';
import {
  formatBoutStartTime,
  formatSectionStart,
  getSectionAnchor,
  localizeCardSectionTitle,
  localizeRoundsLabel,
} from './labels';

/**
 * The two starts differ in offset: Chicago is six hours behind UTC in January and five in July.
 */
const winter = Date.parse('2027-01-10T01:00:00Z'); // 7 pm in Chicago, on the 9th
const summer = Date.parse('2027-07-10T00:00:00Z'); // 7 pm in Chicago, on the 9th
const schedule = (instant: string) => dayjs(instant).format('MMM D, YYYY / h:mm a');
const clock = (instant: string) => dayjs(instant).format('h:mma');
const section = (title: string, startTime?: string) => ({ title, startTime, fights: [] });

// "6 PM CT" is midnight UTC in winter and 23:00 in summer. "12:30 AM CT" falls on the 10th, after
// the evening start on the 9th, and not about eighteen hours before it. The last rows cover an
// event without a usable start.
it.each([
  ['Prelims', '6 PM CT', false, winter, schedule('2027-01-10T00:00:00Z')],
  ['Prelims', '6 PM CT', false, summer, schedule('2027-07-09T23:00:00Z')],
  ['Main Card', '12:30 AM CT', false, winter, schedule('2027-01-10T06:30:00Z')],
  ['Prelims', ' when the doors open ', false, winter, 'when the doors open'],
  ['Main Event', undefined, false, winter, schedule('2027-01-10T01:00:00Z')],
  ['Prelims', undefined, true, winter, schedule('2027-01-10T01:00:00Z')],
  ['Prelims', undefined, false, winter, null],
  ['Main Card', undefined, true, undefined, null],
  ['Main Card', undefined, true, NaN, null],
])('says when %s (start %j, first %j) of the event at %j starts', (title, startTime, isFirst, eventStart, label) => {
  expect(formatSectionStart(section(title, startTime), isFirst, eventStart)).toBe(label);
});

// In the March rows the event starts on the 13th in Chicago. 12:30 AM still has the winter offset
// and gives 06:30 UTC; 3:30 AM comes after the change and gives 08:30.
it.each([
  // The section's clock time has its date from the event, not from today, which may have other daylight time.
  ['8:30 PM CT', '7 PM CT', winter, clock('2027-01-10T02:30:00Z')],
  ['8:30 PM', '7 PM CT', summer, clock('2027-07-10T01:30:00Z')],
  ['8:30 PM', '2027-01-09 19:00', summer, clock('2027-01-10T02:30:00Z')],
  // A bout follows its section, here past the night in which the clocks change.
  ['12:30 AM', '11:30 PM', Date.parse('2027-03-14T01:00:00Z'), clock('2027-03-14T06:30:00Z')],
  ['3:30 AM', '12:30 AM', Date.parse('2027-03-14T01:00:00Z'), clock('2027-03-14T08:30:00Z')],
  ['8:30 PM', 'later', summer, clock('2027-07-10T01:30:00Z')],
  ['8:30 PM', undefined, summer, clock('2027-07-10T01:30:00Z')],
  [' after the main event ', '7 PM', winter, 'after the main event'],
  ['  ', '7 PM', winter, null],
])('says when a bout at %j begins in a section at %j', (note, startTime, eventStart, label) => {
  expect(formatBoutStartTime(note, getSectionAnchor(section('Main', startTime), eventStart))).toBe(label);
});

// Only a bare count, with or without the word, is rewritten; other text passes through unchanged.
it.each([
  ['10 Rounds', '10 Rounds'],
  ['12', '12 Rounds'],
  ['1 round', '1 Round'],
  ['TBA', 'TBA'],
  ['', ''],
])('reads the rounds %j as %j', (text, label) => {
  expect(localizeRoundsLabel(text, t)).toBe(label);
});

it('gives titles and weights in the language of the interface, unless they are unknown', () => {
  // Case and outer blanks do not matter, and an unknown weight keeps its wording.
  const weights = [' light welterweight ', 'Junior welterweight', 'junior Middleweight', 'Catchweight (72 kg)', ''];
  expect(weights.map((text) => localizeWeightLabel(text, t))).toEqual([
    'Super Lightweight',
    'Junior Welterweight',
    'Junior Middleweight',
    'Catchweight (72 kg)',
    '',
  ]);
  // "Main Event" has no translation and stays as written, though it counts as a main section for
  // start times.
  expect(['PRELIMINARY CARD', 'Main Event'].map((text) => localizeCardSectionTitle(text, t))).toEqual([
    'Prelims',
    'Main Event',
  ]);
});
