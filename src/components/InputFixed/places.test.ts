import { restingPlace } from './useDockMotion';
import { distanceToBand } from './useInputFixedScroll';

const BAND = { top: 100, bottom: 500 };

test.each<[string, { y: number; height: number }, boolean, number]>([
  ['seen as a whole', { y: 150, height: 100 }, false, 0],
  ['seen, but wanted on top', { y: 150, height: 100 }, true, 50],
  ['partly below', { y: 450, height: 100 }, false, 50],
  ['partly above', { y: 80, height: 100 }, false, -20],
  ['higher than the free space', { y: 450, height: 401 }, false, 350],
])('how far to scroll for an element %s', (_name, element, onlyTop, distance) => {
  expect(distanceToBand(element, BAND, onlyTop)).toBe(distance);
});

test.each<[string, Partial<Parameters<typeof restingPlace>[0]>, number]>([
  ['stands on the safe area', {}, -34],
  ['comes up with the comments', { visible: 1030 }, 30],
  ['waits below them', { visible: 700 }, 360],
  ['rises no further than the comments are long', { end: 1010 }, -10],
  ['has no end to heed', { end: 1000 }, -34],
])('a dock at rest %s', (_name, place, expected) => {
  expect(restingPlace({ top: 1000, end: 3000, area: 34, visible: 2000, height: 60, ...place })).toBe(expected);
});
