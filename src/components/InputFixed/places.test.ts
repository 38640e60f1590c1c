/*
 * Checks `distanceToBand` against a free band from 100 to 500: positive distances for elements too
 * low, negative for those too high, 0 for those in sight.
 */
import { distanceToBand } from './useInputFixedScroll';

const BAND = { top: 100, bottom: 500 };

// In the last row 401 is one more than the 400 that are free, so the tops are aligned: 450 - 100 =
// 350. Aligning the bottoms would give 351.
test.each<[string, { y: number; height: number }, boolean, number]>([
  ['seen as a whole', { y: 150, height: 100 }, false, 0],
  ['seen, but wanted on top', { y: 150, height: 100 }, true, 50],
  ['partly below', { y: 450, height: 100 }, false, 50],
  ['partly above', { y: 80, height: 100 }, false, -20],
  ['higher than the free space', { y: 450, height: 401 }, false, 350],
])('how far to scroll for an element %s', (_name, element, onlyTop, distance) => {
  expect(distanceToBand(element, BAND, onlyTop)).toBe(distance);
});
