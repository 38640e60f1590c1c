import { type Query, type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useCallback, useRef, useState } from 'react';
import { NotFoundError } from '../NotFoundError';
import { answerPatience } from '../times';
import { withTimeout } from '../utils/timeout';
import { useSight } from './useIsSeen';

export type FetchContext = {
  signal: AbortSignal;
  /** True when the user pulled to refresh: cached answers don't count. */
  refreshing: boolean;
};

type Asked = { state: Pick<Query['state'], 'fetchStatus' | 'status' | 'fetchFailureReason'> };

const hasFailed = ({ state }: Asked): boolean =>
  state.fetchStatus === 'idle' ? state.status === 'error' : state.fetchFailureReason !== null;

/** Whether it has failed and may come yet. */
export const isOpen = (query: Query): boolean =>
  hasFailed(query) && !(query.state.fetchFailureReason instanceof NotFoundError);

/** Whether the screens lack what it asks for. */
export const isLacking = (query: Query): boolean => query.isActive() && isOpen(query);

/** For `enabled`: what has failed isn't asked for while nobody can see its screen. */
export function useWanted(isWanted = true): (query: Asked) => boolean {
  const isSeen = useSight();
  return useCallback((query) => isWanted && (isSeen() || !hasFailed(query)), [isWanted, isSeen]);
}

/** One more try, unseen beside what those that failed have left. */
export function askAgain(query: Query): void {
  const { options } = query;
  const { status, error, fetchFailureCount, fetchFailureReason, fetchMeta } = query.state;
  void query.cancel({ silent: true });
  // Of a list the next page alone, if it was that.
  query.fetch({ ...options, retry: false }, { meta: fetchMeta ?? undefined }).catch(() => {});
  query.setOptions(options);
  query.setState({ status, error, fetchFailureCount, fetchFailureReason });
}

/** Asks again for whatever the screens still lack; at once, also where the next try was due later. */
export function retryFailed(queries: QueryClient): void {
  const failed = queries.getQueryCache().findAll({ predicate: isLacking });
  for (const query of failed) {
    void query.cancel({ silent: true });
    // Of a list the next page alone, if it was that.
    query.fetch(undefined, { meta: query.state.fetchMeta ?? undefined }).catch(() => {});
  }
}

/**
 * Marks the loads that a refresh starts; several refreshes may overlap. Who pulled waits for ten seconds at most.
 * `renew` is a refresh that nobody asked for, and that isn't to be seen.
 */
export function useRefreshing(refetch: () => Promise<unknown>) {
  const queries = useQueryClient();
  const running = useRef(0);
  const isRefreshing = useCallback(() => running.current > 0, []);
  const load = useCallback(async (): Promise<void> => {
    running.current += 1;
    await withTimeout(
      refetch().finally(() => (running.current -= 1)),
      answerPatience,
    );
  }, [refetch]);
  const onRefresh = useCallback((): Promise<void> => {
    const refreshed = load();
    retryFailed(queries);
    return refreshed;
  }, [queries, load]);
  const [renewals, setRenewals] = useState(0);
  const renew = useCallback((): Promise<void> => {
    setRenewals((count) => count + 1);
    return load().finally(() => setRenewals((count) => count - 1));
  }, [load]);
  return { isRefreshing, onRefresh, isRenewing: renewals > 0, renew };
}
