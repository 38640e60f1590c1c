import { keepPreviousData, useQuery, type QueryKey } from '@tanstack/react-query';
import { isLoadSeen, patiently } from './patiently';
import { assertAnswer, useRefreshing, useWanted, type FetchContext } from './queryFetch';

type QueryItemOptions<T> = {
  getFetch: (context: FetchContext) => Promise<T>;
  /** Nothing is loaded while this is false. */
  enabled?: boolean;
  /** The record of the key before stands in until there is one of its own. */
  keepPrevious?: boolean;
};

/** One record of the content service, kept under its key (which ends with the `ApiMode` flags). */
export function useQueryItem<T>(
  queryKey: QueryKey,
  { getFetch, enabled = true, keepPrevious = false }: QueryItemOptions<T>,
) {
  const query = useQuery({
    queryKey,
    queryFn: patiently(async ({ signal }) => assertAnswer(await getFetch({ signal, refreshing: isRefreshing() }))),
    enabled: useWanted(enabled),
    placeholderData: keepPrevious ? keepPreviousData : undefined,
    networkMode: 'always',
    refetchOnWindowFocus: false,
  });
  const { isRefreshing, onRefresh, isRenewing, renew } = useRefreshing(query.refetch);
  return {
    query,
    data: query.data,
    /** True during a load, a refresh included. */
    isLoading: isLoadSeen(query) && !isRenewing,
    isError: query.isError,
    onRefresh,
    renew,
  };
}
