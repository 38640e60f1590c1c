import { onlineManager, QueryClient } from '@tanstack/react-query';
import { retryFailed } from '@/core/hooks';
import { second } from '@/core/times';
import { onConnectionChange } from '@/platform/connection';
import { NotFoundError } from '@/services/api/NotFoundError';

const RETRIES = 4;

/** The app's one cache of server data. Queries are asked offline too: the stored answers are behind them. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      retry: (failures, error) => failures < RETRIES && !(error instanceof NotFoundError),
      retryDelay: 10 * second,
      networkMode: 'always',
    },
  },
});

// Its own way to know of the connection is a browser's.
onlineManager.setEventListener((setOnline) => {
  onConnectionChange(setOnline);
  return () => {};
});
// Whoever has a connection again doesn't wait for the next try.
onlineManager.subscribe((isOnline) => isOnline && retryFailed(queryClient));
