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

/** Marks the loads that a refresh starts; several refreshes may overlap. */
export function useRefreshing(refetch: () => Promise<unknown>) {
  const running = useRef(0);
  const isRefreshing = useCallback(() => running.current > 0, []);
  const onRefresh = useCallback(async (): Promise<void> => {
    running.current += 1;
    try {
      await refetch();
    } finally {
      running.current -= 1;
    }
  }, [refetch]);
  return { isRefreshing, onRefresh };
}
