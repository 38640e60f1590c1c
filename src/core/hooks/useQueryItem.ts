import {
  keepPreviousData,
  type QueryClient,
  type QueryKey,
  useQuery,
  type UseQueryOptions,
} from '@tanstack/react-query';
import { NotFoundError } from '../NotFoundError';
import type { WatchedService } from '../waiting';
import { isLoadSeen, patiently } from './patiently';
import { useRefreshing, useWanted, type FetchContext } from './queryFetch';

/** Nothing is one, too: null, or an empty list. */
type Answer = NonNullable<unknown> | null;

type Asking<T extends Answer> = {
  /** Whatever it gives is the answer. It fails without one, with a `NotFoundError` where none will ever be. */
  getFetch: (context: FetchContext) => Promise<T>;
  /** The one that is asked, unless that is the content service. */
  service?: WatchedService;
  /** For so long an answer isn't asked for anew. */
  staleTime?: number;
};

type QueryItemOptions<T extends Answer> = Asking<T> &
  Pick<UseQueryOptions<T>, 'gcTime' | 'placeholderData' | 'refetchInterval'> & {
    /** Nothing is loaded while this is false. */
    enabled?: boolean;
    /** The answer of the key before stands in until there is one of its own. */
    keepPrevious?: boolean;
  };

const metaOf = (service: WatchedService | undefined) => service && { service };

/**
 * What a service says, kept under its key (which ends with the `ApiMode` flags where it is content). What couldn't be
 * had is asked for until it comes, while somebody can see the screen; an answer counts, also when it says that there is
 * nothing.
 */
export function useQueryItem<T extends Answer>(
  queryKey: QueryKey,
  { getFetch, service, enabled = true, keepPrevious = false, ...options }: QueryItemOptions<T>,
) {
  const query = useQuery<T>({
    placeholderData: keepPrevious ? keepPreviousData : undefined,
    ...options,
    queryKey,
    queryFn: patiently(({ signal }) => getFetch({ signal, refreshing: isRefreshing() })),
    enabled: useWanted(enabled),
    meta: metaOf(service),
    networkMode: 'always',
    refetchOnWindowFocus: false,
  });
  const { isRefreshing, onRefresh, isRenewing, renew } = useRefreshing(query.refetch);
  return {
    query,
    data: query.data,
    /** The first answer may come any moment: no try has failed, nor lasted for ten seconds. */
    isAwaited: query.isPending && query.failureReason === null,
    /** True during a load, a refresh included. */
    isLoading: isLoadSeen(query) && !isRenewing,
    /** There is no such record, or no more. */
    isMissing: query.error instanceof NotFoundError,
    isError: query.isError,
    onRefresh,
    renew,
  };
}

/** What `useQueryItem` takes, for a question that is also asked ahead. */
export type Question<T extends Answer> = Asking<T> & { queryKey: QueryKey };

/** Asks once, before the screen does that shows the answer. */
export const askAhead = <T extends Answer>(
  queries: QueryClient,
  { queryKey, getFetch, service, staleTime }: Question<T>,
): Promise<T> =>
  queries.fetchQuery({
    queryKey,
    queryFn: ({ signal }) => getFetch({ signal, refreshing: false }),
    staleTime,
    retry: false,
    meta: metaOf(service),
  });
