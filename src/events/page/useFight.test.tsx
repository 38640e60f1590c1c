/*
 * Mounts useFight for a live event and lets fake time pass, to check three things: results that
 * come later are picked up, an answer without results doesn't erase them, and nothing is asked for
 * in the background. The mocked answers change between the waits.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { minute } from '@/core/times';
import { emitAppState } from '@/platform/appState';
import { api } from '@/services/api';
import { sampleEvent } from '@/testing/sampleEvent';
import { useFight } from './useFight';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual<object>('@react-navigation/native'),
  useIsFocused: () => true,
}));
// useFight awaits the extras before it gives an event back, so here they resolve at once.
jest.mock('./useFightExtras', () => ({ useFightExtras: () => async () => {} }));

const client = new QueryClient();
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={client}>{children}</QueryClientProvider>
);

test('who looks on sees how a bout of a live event ended, also without following the results', async () => {
  jest.useFakeTimers();
  const event = sampleEvent(1, -1);
  // Each answer is a fresh copy, since useFight may write a uuid into the one it gets.
  const ask = jest.spyOn(api, 'eventsId').mockImplementation(async () => ({ ...event }));
  const { result } = renderHook(() => useFight(event), { wrapper });
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
  await pass(minute);
  ask.mockImplementation(async () => ({ ...event, event_results: 'Lee beats Moreno' }));
  // Longer than the 15 minutes between two questions, so at least one falls within it.
  await pass(20 * minute);
  expect(result.current.fight?.event_results).toBe('Lee beats Moreno');
  // An answer without any takes nothing back.
  ask.mockImplementation(async () => ({ ...event, title: 'Lee vs. Moreno II' }));
  await pass(20 * minute);
  expect(result.current.fight).toMatchObject({ title: 'Lee vs. Moreno II', event_results: 'Lee beats Moreno' });

  act(() => emitAppState('background'));
  // Forgets the calls so far, so that only those made in the background count.
  ask.mockClear();
  await pass(20 * minute);
  expect(ask).not.toHaveBeenCalled();
  jest.useRealTimers();
});
