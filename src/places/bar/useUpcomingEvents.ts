import { useQuery } from '@tanstack/react-query';
import { useAdminApiMode } from '@/core/admin/flags';
import { patiently } from '@/core/hooks/patiently';
import { useWanted } from '@/core/hooks/queryFetch';
import { times } from '@/core/times';
import { api } from '@/services/api';
import type { FightEvent } from '@/services/records';

/** The next fifty events; none until they have loaded. */
export function useUpcomingEvents(name: string, enabled = true): FightEvent[] | undefined {
  const { stage, vultr, local } = useAdminApiMode();
  const { data } = useQuery({
    queryKey: [name, stage, vultr, local],
    queryFn: patiently(({ signal }) =>
      api.events({ type: 'upcoming', offset: 0, limit: 50 }, { stage, vultr, local, abortController: { signal } }),
    ),
    enabled: useWanted(enabled),
    staleTime: times.minute,
    // Without a network the stored answers are asked for.
    networkMode: 'always',
  });
  return data?.data.data;
}
