import { QueryClient } from '@tanstack/react-query';
import { second } from '@/core/times';

/** The app's one cache of server data. Queries are asked offline too: the stored answers are behind them. */
export const queryClient = new QueryClient({
  defaultOptions: { queries: { retry: 4, retryDelay: 10 * second, networkMode: 'always' } },
});
