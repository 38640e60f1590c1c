/*
 * Runs the hook against the real store and the real bar analytics with only fetch replaced, so the
 * limit of four reports under way is tested too.
 */
import { act, renderHook } from '@testing-library/react';
import { store } from '@/core/store';
import { samplePlace } from '@/testing/samplePlace';
import { visibleBarsCustomAtom } from '../state';
import { useBarMarkerImpressions } from './useBarMarkerImpressions';

const settled = () => new Promise<void>((resolve) => setTimeout(resolve));

test('reports places once each time they come into view, a few at a time', async () => {
  // Requests still waiting for an answer; each one answered makes room for the next report.
  const answers: (() => void)[] = [];
  const reported: number[] = [];
  globalThis.fetch = ((_url: string, { body }: RequestInit) => {
    reported.push((JSON.parse(body as string) as { bar_id: number }).bar_id);
    return new Promise((resolve) => answers.push(() => resolve({ ok: true, json: async () => ({}) })));
  }) as unknown as typeof fetch;
  const show = async (ids: number[]) => {
    act(() =>
      store.set(
        visibleBarsCustomAtom,
        ids.map((id) => samplePlace(id, 0, id === 6 ? { name: '' } : {})),
      ),
    );
    // Outlasts the hook's pause of 250 ms, so its timer has fired.
    await act(() => new Promise<void>((resolve) => setTimeout(resolve, 300)));
  };
  const answerAll = async () => {
    while (answers.length > 0) {
      expect(answers.length).toBeLessThanOrEqual(4);
      answers.shift()!();
      await settled();
    }
  };

  renderHook(() => useBarMarkerImpressions());
  await show([1, 2, 3, 4, 5, 6, 7]);
  expect(reported).toEqual([1, 2, 3, 4]);
  await answerAll();
  // Place 1 leaves and returns, so it is reported twice; 2 and 3 stay in view and are not. Place 6
  // has no name and never appears.
  await show([2, 3]);
  await show([1, 2, 3]);
  await answerAll();
  expect(reported).toEqual([1, 2, 3, 4, 5, 7, 1]);
});
