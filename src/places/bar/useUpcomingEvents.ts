/*
 * Fetches up to fifty upcoming events through a query whose answer stays fresh for a minute.
 */
import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
import { times } from '@/core/times';
import { api } from '@/services/api';
import type { FightEvent } from '@/services/records';

/** The next fifty events; none until they have loaded. */
export function useUpcomingEvents(name: string, enabled = true): FightEvent[] | undefined {
  const { stage, vultr, local } = useAdminApiMode();
  // The API mode flags belong to the key, so one mode never shows events cached for another.
  const { data } = useQueryItem([name, stage, vultr, local], {
    getFetch: ({ signal }) =>
      api.events({ type: 'upcoming', offset: 0, limit: 50 }, { stage, vultr, local, abortController: { signal } }),
    enabled,
    staleTime: times.minute,
  });
  return data?.data.data;
}
