/*
 * Runs useProducts against a stubbed service whose second page fails until the test mends it. The
 * steps build on one another: load, fail, scroll in vain, refresh, then go on to the second page.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { api } from '@/services/api';
import type { Product, ProductPage } from '@/services/records';
import { useProducts } from './useProducts';

/**
 * Retries would delay the error that the test waits for. An infinite gcTime sets no clean-up timer
 * that could outlive the run.
 */
const client = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: Infinity } } });
const wrapper = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider client={client}>{children}</QueryClientProvider>
);

/** The service gives ten at a time, however many are asked for; a new product has pushed the others down. */
function pageAt(offset: number): ProductPage {
  const isFirst = offset === 0;
  // "c" is on both pages, so the joined list must read "abcd" and not "abccd".
  const ids = isFirst ? ['a', 'b', 'c'] : ['c', 'd'];
  return {
    products: ids.map((uuid) => ({ uuid, slug: uuid }) as Product),
    categories: ['Gear'],
    pagination: { total: 0, offset, limit: 10, has_more: isFirst },
  };
}

test('a second page that fails leaves the first, and a refresh goes on', async () => {
  let isBroken = true;
  const products = jest.spyOn(api, 'products').mockImplementation(async ({ offset = 0 }) => {
    if (offset > 0 && isBroken) throw new Error('Products request failed (500)');
    return pageAt(offset);
  });
  const { result } = renderHook(() => useProducts({ onSale: false }), { wrapper });
  const ids = () => result.current.products.map(({ uuid }) => uuid).join('');
  await waitFor(() => expect(ids()).toBe('abc'));

  await act(async () => result.current.onEndReached?.());
  await waitFor(() => expect(result.current.hasFailed).toBe(true));
  await act(async () => result.current.onEndReached?.());
  // After the error onEndReached is undefined, so the second scroll adds no call to offsets 0 and
  // 10.
  expect([ids(), products.mock.calls.map(([{ offset }]) => offset)]).toEqual(['abc', [0, 10]]);

  isBroken = false;
  await act(() => result.current.onRefresh());
  await waitFor(() => expect(result.current.hasFailed).toBe(false));
  await act(async () => result.current.onEndReached?.());
  await waitFor(() => expect(ids()).toBe('abcd'));
  await act(async () => result.current.onEndReached?.());
  // The second page begins at 0 + 10, by the limit in the answer, not at the 12 asked for. The
  // refresh asks for the first page alone, and only that call is marked as refreshing.
  expect(products.mock.calls.map(([{ offset }, , options]) => [offset, options?.refreshing])).toEqual([
    [0, false],
    [10, false],
    [0, true],
    [10, false],
  ]);
});
