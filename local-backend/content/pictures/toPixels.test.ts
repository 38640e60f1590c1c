/*
 * Checks that toPixels still returns a PNG when removing an older day's folder fails.
 */
import { mkdir, rm } from 'node:fs/promises';
import { toPixels } from './toPixels.ts';

jest.mock('node:fs/promises', () => ({
  ...jest.requireActual<object>('node:fs/promises'),
  rm: jest.fn(() => Promise.reject(new Error('ENOTEMPTY'))),
}));

it('draws while services of another day draw in the folder that is to go', async () => {
  // Gives openFolder a folder other than today's, so that it calls the failing rm.
  await mkdir('.cache/pictures/1', { recursive: true });
  const picture = await toPixels('<svg xmlns="http://www.w3.org/2000/svg" width="2" height="2"/>');
  expect(picture.subarray(1, 4).toString()).toBe('PNG');
  expect(rm).toHaveBeenCalled();
});
