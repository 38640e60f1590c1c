import { useMemo } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryList } from '@/core/hooks';
import { latestOnly } from '@/core/utils';
import { api } from '@/services/api';
import type { Pagination, Product } from '@/services/records';

const PAGE = 12;

type ProductsFilter = { onSale: boolean; category?: string };
type Page = { data: { data: Product[]; pagination: Pagination | null }; categories: string[] };

/** Where the next page begins, as the service counts. */
function getNextOffset({ data: { data, pagination } }: Page): number | undefined {
  return pagination?.has_more && data.length > 0 ? pagination.offset + pagination.limit : undefined;
}

/** The products of the shop, page after page. */
export function useProducts({ onSale, category }: ProductsFilter) {
  const mode = useAdminApiMode();
  const { stage, local, vultr } = mode;
  const { query, data, isLoading, isFetchingNextPage, isError, onEndReached, onRefresh } = useQueryList<Page>(
    ['shop-products', stage, local, vultr, onSale, category ?? ''],
    {
      getFetch: async ({ pageParam, signal, refreshing }) => {
        const page = await api.products({ onSale, category, limit: PAGE, offset: pageParam }, mode, {
          refreshing,
          abortController: { signal },
        });
        return { data: { data: page.products, pagination: page.pagination }, categories: page.categories };
      },
      getNextPageParam: getNextOffset,
    },
  );
  const pages = data?.pages;
  const products = useMemo(
    () =>
      latestOnly(
        (pages ?? []).flatMap((page) => page.data.data),
        ({ uuid, slug }) => uuid || slug,
      ),
    [pages],
  );
  // The tries that follow a failed one go on unseen.
  const hasFailed = isError || query.failureCount > 0;
  return {
    products,
    /** None until the first page is there. */
    categories: pages?.[0]?.categories,
    isFirstLoad: query.isPending && !hasFailed,
    isRefreshing: isLoading && !query.isPending && !hasFailed,
    isFetchingNextPage,
    hasFailed,
    /** What failed is asked for again by a refresh, not by scrolling. */
    onEndReached: isError ? undefined : onEndReached,
    onRefresh,
  };
}
