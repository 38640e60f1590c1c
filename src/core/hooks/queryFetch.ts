import { type Query, type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useCallback, useRef } from 'react';

export type FetchContext = {
  signal: AbortSignal;
  /** True when the user pulled to refresh: cached answers don't count. */
  refreshing: boolean;
};

/** A failed load that answers with nothing must not be kept as if it had worked. */
export function assertAnswer<T>(answer: T): NonNullable<T> {
  if (answer === null || answer === undefined) throw new Error('No data');
  return answer;
}

const hasFailed = ({ state }: Query) =>
  state.fetchStatus === 'idle' ? state.status === 'error' : state.fetchFailureCount > 0;

/** Asks again for whatever the screens still lack; at once, also where the next try was due later. */
export function retryFailed(queries: QueryClient): void {
  const failed = queries.getQueryCache().findAll({ type: 'active', predicate: hasFailed });
  for (const query of failed) {
    void query.cancel({ silent: true });
    query.fetch().catch(() => {});
  }
}

/** Marks the loads that a refresh starts; several refreshes may overlap. */
export function useRefreshing(refetch: () => Promise<unknown>) {
  const queries = useQueryClient();
  const running = useRef(0);
  const isRefreshing = useCallback(() => running.current > 0, []);
  const onRefresh = useCallback(async (): Promise<void> => {
    running.current += 1;
    try {
      const refreshed = refetch();
      retryFailed(queries);
      await refreshed;
    } finally {
      running.current -= 1;
    }
  }, [queries, refetch]);
  return { isRefreshing, onRefresh };
}
