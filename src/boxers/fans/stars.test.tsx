/*
 * Checks two hooks that read the stars of boxers: one turns a ranking's ids into boxers, the other
 * hands out counts. The first test holds back each answer of `api.boxerSummaries` until it is
 * released, so the list can be looked at while a request is still open. The second starts without
 * a role and then sets the admin state in the shared store.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { isAdminLocalState } from '@/core/admin/switches';
import { userState } from '@/core/shared/userState';
import { store } from '@/core/store';
import { api } from '@/services/api';
import { getBoxerFanCountsBatch } from '@/services/paths';
import type { BoxerAttributes, BoxersData } from '@/services/records';
import { useBoxerFanCounts } from './useBoxerFanCounts';
import { useBoxerFanTop50Boxers } from './useBoxerFanTop50';

// Boxer 7 alone has an entry, with 42 stars; the second test leans on that for its missing id too.
jest.mock('@/services/paths', () => ({ getBoxerFanCountsBatch: jest.fn(async () => ({ 7: 42 })) }));

const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={new QueryClient()}>{children}</QueryClientProvider>
);
const boxer = (id: number): BoxersData => ({ attributes: { id, uuid: `uuid ${id}` } as BoxerAttributes });

it('keeps to the order of the ranking, and nobody leaves while somebody new is loaded', async () => {
  const asked: string[] = [];
  const answers: (() => void)[] = [];
  jest.spyOn(api, 'boxerSummaries').mockImplementation(async (ids) => {
    asked.push(ids.join());
    await new Promise<void>((resolve) => answers.push(resolve));
    // Answers come sorted by id, so an order such as 3, 1, 2 can come from nowhere but the hook.
    return ids.map(Number).sort().map(boxer);
  });
  const { result, rerender } = renderHook(({ ids }) => useBoxerFanTop50Boxers(ids), {
    wrapper,
    initialProps: { ids: ['3', '1', '2'] },
  });
  const shown = () => result.current.boxers.map(({ attributes }) => attributes.id);
  await waitFor(() => expect(answers).toHaveLength(1));
  answers[0]?.();
  await waitFor(() => expect(shown()).toEqual([3, 1, 2]));

  rerender({ ids: ['1', '3', '2'] });
  expect(shown()).toEqual([1, 3, 2]);
  // Boxer 2 goes at once because the ranking no longer names it. Boxer 4 has to wait for the
  // second answer, while 1 and 3 are still drawn from the first.
  rerender({ ids: ['1', '4', '3'] });
  expect(shown()).toEqual([1, 3]);
  await waitFor(() => expect(answers).toHaveLength(2));
  answers[1]?.();
  await waitFor(() => expect(shown()).toEqual([1, 4, 3]));
  // Three rankings, two requests: '1,3,2' sorts to the same ids as '3,1,2'.
  expect(asked).toEqual(['1,2,3', '1,3,4']);
});

it('reads the stars of a list for administrators only', async () => {
  const list = [boxer(7)];
  const { result } = renderHook(() => useBoxerFanCounts(list), { wrapper });
  // An explicit refetch has its own check for administrators, apart from the one that keeps the
  // query off.
  await act(async () => result.current.refetch());
  expect(getBoxerFanCountsBatch).not.toHaveBeenCalled();

  act(() => {
    store.set(userState, { roles: ['admin'], public: {} });
    store.set(isAdminLocalState, true);
  });
  await waitFor(() => expect(result.current.getCount('7')).toBe(42));
  expect(result.current.getCount('8')).toBe(0);
});
