/*
 * Pins the exact texts of a boxer's info rows, with their blanks, rounding and "-" for the
 * unknown. say() picks a row's formatter by the end of its key and feeds it only the fields that
 * the row reads.
 */
import type { BoxerAttributes } from '@/services/records';
import {
  BoxerInfoValues,
  formatDivision,
  getBoxerBirthNameList,
  getBoxerRankPlace,
  type BoxerInfoKey,
} from './boxerInfo';

const say = (row: string, boxer: Partial<BoxerAttributes>) =>
  BoxerInfoValues[`boxerProfile.info.${row}` as BoxerInfoKey](boxer as BoxerAttributes);

// The digits after the point are whole inches: 6.1 is 6 * 12 + 1 = 73 inches, or 185.42 cm. Ten
// inches has to be text, because the number 5.10 is 5.1 and would read as one inch.
it.each([
  [6.1, `185 / 6' 1 "`],
  [5.11, `180 / 5' 11 "`],
  ['5.10', `178 / 5' 10 "`],
  ['5.1', `155 / 5' 1 "`],
  ['5,9', `175 / 5' 9 "`],
  [6, `183 / 6'`],
  ['6.0', `183 / 6'`],
  [0, '-'],
  ['', '-'],
  ['tall', '-'],
])('writes the height %j as %s', (height, text) => {
  expect(say('height(cm/in)', { height })).toBe(text);
});

// Here the point is a decimal one and centimetres are cut, not rounded: 69.9 * 2.54 = 177.5 gives
// 177. Tenths below 1.125 or from 8.625 on get no fraction, so 69.1 and 69.9 both show 69.
it.each([
  [72.5, '184 / 72" ½'],
  [72, '182 / 72" '],
  ['80,3', '203 / 80" ¼'],
  ['70.25', '178 / 70" ¼'],
  ['70.75', '179 / 70" ¾'],
  [69.9, '177 / 69" '],
  [69.1, '175 / 69" '],
  [0, '-'],
  ['long', '-'],
])('writes the reach %j as %s', (reach, text) => {
  expect(say('reach(cm/in)', { reach })).toBe(text);
});

it('counts an age in years of 365 days', () => {
  // 30 * 365 = 10950 days after the birth date, eight days ahead of the calendar birthday because
  // of the eight leap days between.
  jest.useFakeTimers({ now: Date.parse('2020-05-04T00:00:00Z') });
  expect(say('age', { birth_date: '1990-05-12' })).toBe('30');
  jest.setSystemTime(Date.parse('2020-05-03T23:59:59Z'));
  expect(say('age', { birth_date: '1990-05-12' })).toBe('29');
  expect(say('age', { birth_date: new Date().toISOString() })).toBe('0');
  jest.useRealTimers();
  expect(['', 'soon', undefined].map((birth_date) => say('age', { birth_date }))).toEqual(['-', '-', '-']);
});

it('says what it knows and "-" for the rest', () => {
  expect(say('fights', { won: 30, lost: 2 })).toBe('30 - 2 - 0');
  // In the language of the machine.
  const [most, none] = [0.83, 0].map((part) => part.toLocaleString(undefined, { style: 'percent' }));
  // 25 / 30 = 0.8333, which the percent style rounds to the same text as 0.83.
  expect(say('kos', { won: 30, won_ko: 25 })).toBe(`25 (${most})`);
  // No wins gives a share of 0 instead of dividing 0 by 0.
  expect(say('kos', { won: 0, won_ko: 0 })).toBe(`0 (${none})`);
  expect(say('stance', { stance: 'southpaw' })).toBe('Southpaw');
  const empty = { nickname: null, division: undefined, stance: '', nationality: '', hometown: '' };
  expect(['alias', 'division', 'stance', 'nationality', 'hometown'].map((row) => say(row, empty))).toEqual(
    Array(5).fill('-'),
  );
  // A missing ring name still leaves its blanks, two in the middle, besides the one in front.
  expect(getBoxerBirthNameList({ first_name: 'Sam', last_name: 'Lee' } as BoxerAttributes)).toBe(' Sam  Lee');
});

it.each([
  ['superMiddleweight', 'super Middleweight'],
  ['juniorwelterweight', 'junior Welterweight'],
  ['Super', 'Super'],
  ['lightHeavyweight', 'Light Heavyweight'],
  ['heavyweight', 'Heavyweight'],
  ['lightFlyweight', 'LightFlyweight'],
  ['', ''],
  [undefined, undefined],
])('writes the division %j as %j', (division, text) => {
  // A prefix keeps its case and needs something after it, so "Super" alone stays whole.
  expect(formatDivision(division)).toBe(text);
});

it('ranks a boxer by the list', () => {
  const places = { p4p_place: 0, division_place: 4 };
  // A p4p place of 0 counts as none and falls back to the division place.
  expect(['p4p', 'all', 'heavyweight'].map((list) => getBoxerRankPlace(places, list))).toEqual(['#4', undefined, '#4']);
  expect(getBoxerRankPlace({ p4p_place: 2, division_place: 4 }, 'p4p')).toBe('#2');
  expect(getBoxerRankPlace({}, 'heavyweight')).toBeUndefined();
});
