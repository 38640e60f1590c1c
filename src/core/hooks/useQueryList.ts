import { useInfiniteQuery, type QueryKey } from '@tanstack/react-query';
import { useCallback, useEffect, useRef } from 'react';
import type { Pagination } from '@/services/records';
import { isLoadSeen, patiently } from './patiently';
import { useRefreshing, useWanted, type FetchContext } from './queryFetch';
import { useLatest } from './useLatest';

/** One page as the content endpoints answer it. */
type ListAnswer = { data: { data: readonly unknown[]; pagination?: Pagination | null } };

type QueryListOptions<Page extends ListAnswer> = {
  getFetch: (context: FetchContext & { pageParam: number }) => Promise<Page>;
  /** Nothing is loaded while this is false; pages loaded before stay readable. */
  enabled?: boolean;
  /** The `pageParam` of the page after this one; counted from 0 unless given. */
  getNextPageParam?: (page: Page, pages: Page[], pageParam: number) => number | undefined;
};

/** The number of the page after the last one, while the service has more. */
function countPages({ data }: ListAnswer, _pages: unknown, pageParam: number): number | undefined {
  const { total, offset, limit } = data.pagination ?? { total: 0, offset: 0, limit: 0 };
  // An empty page ends the list whatever the total says.
  return data.data.length > 0 && offset + limit < total ? pageParam + 1 : undefined;
}

/** A paged list of the content service, kept under its key (which ends with the `ApiMode` flags). */
export function useQueryList<Page extends ListAnswer>(
  queryKey: QueryKey,
  { getFetch, enabled = true, getNextPageParam = countPages }: QueryListOptions<Page>,
) {
  const query = useInfiniteQuery({
    queryKey,
    queryFn: patiently(({ pageParam, signal }: Omit<FetchContext, 'refreshing'> & { pageParam: number }) =>
      // The first page drops every stored one, so the others are fresh without dropping it again.
      getFetch({ pageParam, signal, refreshing: pageParam === 0 && isRefreshing() }),
    ),
    initialPageParam: 0,
    getNextPageParam,
    enabled: useWanted(enabled),
    networkMode: 'always',
    refetchOnWindowFocus: false,
  });
  const { isRefreshing, onRefresh, isRenewing, renew } = useRefreshing(query.refetch);
  const { fetchNextPage, isFetchingNextPage } = query;
  const lastPage = query.data?.pages.at(-1);
  const canLoadMore = enabled && query.hasNextPage;
  const latest = useLatest({ canLoadMore, lastPage });
  const reached = useRef<Page>(undefined);

  /** Loads the next page; lists call it more often than there is one. */
  const onEndReached = useCallback(async (): Promise<void> => {
    if (!latest.canLoadMore) return;
    reached.current = latest.lastPage;
    // A load under way is waited for, never cut short.
    await fetchNextPage({ cancelRefetch: false });
  }, [fetchNextPage, latest]);

  // A list says only once that its end is reached, and another load may have taken the place of the next page's.
  const isIdle = canLoadMore && !query.isFetching && !query.isError;
  useEffect(() => {
    if (isIdle && reached.current === lastPage) void fetchNextPage({ cancelRefetch: false });
  }, [isIdle, lastPage, fetchNextPage]);

  return {
    query,
    data: query.data,
    isAnswered: query.data !== undefined,
    /** Before the first page has come another one may follow. */
    hasNextPage: query.data === undefined || query.hasNextPage,
    isLoading: isLoadSeen(query) && !isFetchingNextPage && !isRenewing,
    isFetchingNextPage,
    isError: query.isError,
    onEndReached,
    onRefresh,
    renew,
  };
}
