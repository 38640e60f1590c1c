import { type Query, QueryClient } from '@tanstack/react-query';
import { askAgain, isLacking, isOpen } from '@/core/hooks/queryFetch';
import { second } from '@/core/times';
import { type WatchedService, type Waiter } from '@/core/waiting';
import { appState } from '@/platform/appState';
import { NotFoundError } from '@/core/NotFoundError';
import { contentService } from '@/services/serviceFetch';

declare module '@tanstack/react-query' {
  interface Register {
    /** The service that a query waits for, unless that is the content service. */
    queryMeta: { service?: WatchedService };
  }
}

const RETRIES = 4;
const PAUSE = 10 * second;

/** The app's one cache of server data. Queries are asked offline too: the stored answers are behind them. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      retry: (failures, error) => failures < RETRIES && !(error instanceof NotFoundError),
      retryDelay: PAUSE,
      networkMode: 'always',
    },
  },
});

/** What couldn't be had is asked for again, for as long as a screen lacks it. */
const waiters = new Map<Query, Waiter>();

function waiterOf(query: Query): Waiter {
  const { service = contentService } = query.meta ?? {};
  const isNeeded = () => appState.current === 'active' && isLacking(query);
  const waiter = waiters.get(query) ?? service.waiter(() => askAgain(query), { isNeeded, isRestless: true });
  waiters.set(query, waiter);
  return waiter;
}

queryClient.getQueryCache().subscribe((event) => {
  const { query } = event;
  const { status, fetchFailureReason } = query.state;
  const isThere = status === 'success' && fetchFailureReason === null;
  if (isThere || query.getObserversCount() === 0) {
    waiters.get(query)?.stop();
    waiters.delete(query);
  } else if (event.type === 'updated' && isOpen(query)) {
    // Its screen may be covered by now, and be seen again.
    const waiter = waiterOf(query);
    // The first tries have followed each other by themselves.
    if (event.action.type === 'error') waiter.failed(PAUSE);
  } else if (event.type === 'observerAdded' && isOpen(query)) {
    // Those who waited before have left, and have taken their waiter along.
    waiterOf(query).failed();
  }
});
