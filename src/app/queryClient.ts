import { QueryClient } from '@tanstack/react-query';
import { retryFailed } from '@/core/hooks';
import { second } from '@/core/times';
import { NotFoundError } from '@/services/api/NotFoundError';
import { onServicesBack } from '@/services/serviceWatch';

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

// Whoever waits for a service doesn't wait for the next try, nor for a press after the last one.
onServicesBack(() => retryFailed(queryClient));
