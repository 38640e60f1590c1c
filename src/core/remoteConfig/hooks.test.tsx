/*
 * Checks that the array hook reads again once `configSync` changes, and keeps its value between
 * changes.
 */
import { act, renderHook } from '@testing-library/react';
import { remoteConfig } from '@/platform/remoteConfig';
import { store } from '../store';
import { useConfigArray } from './hooks';
import { configSync } from './state';

test('a value that remote configuration brings later is taken over, and kept until the next one', () => {
  const stored = jest.spyOn(remoteConfig, 'getString').mockReturnValue('');
  const { result, rerender } = renderHook(() => useConfigArray('notifications_hide'));
  expect(result.current).toEqual([]);
  stored.mockReturnValue('["sent by mistake"]');
  // The new text alone redraws nothing; writing the atom does.
  act(() => store.set(configSync, true));
  expect(result.current).toEqual(['sent by mistake']);
  const before = result.current;
  rerender();
  // Identity matters here: parsing again would give an equal but different array.
  expect(result.current).toBe(before);
});
