import { useQuery } from '@tanstack/react-query';
import { useAdminApiMode } from '@/core/admin/flags';
import { patiently } from '@/core/hooks/patiently';
import { useRefreshing, useWanted } from '@/core/hooks/queryFetch';
import { times } from '@/core/times';
import type { FightsType } from '@/events/state';
import { api } from '@/services/api';
import { useEventBell } from '@/services/lists';
import type { FightEvent } from '@/services/records';

const LIMIT = 12;
const NONE: FightEvent[] = [];

const featuredEventsQueryKey = (type: FightsType) => ['fights-featured', type] as const;

/** The events that the editors picked. */
export function useFeaturedEvents(type: FightsType) {
  const { stage, vultr, local } = useAdminApiMode();
  const { data, isPending, refetch } = useQuery({
    queryKey: [...featuredEventsQueryKey(type), stage, vultr, local],
    queryFn: patiently(({ signal }) =>
      api.events(
        { type, offset: 0, limit: LIMIT, featured: true },
        { stage, vultr, local, refreshing: isRefreshing(), abortController: { signal } },
      ),
    ),
    enabled: useWanted(),
    staleTime: 2 * times.minute,
    refetchOnWindowFocus: false,
  });
  const { isRefreshing, onRefresh, renew } = useRefreshing(refetch);
  useEventBell(renew);
  return { events: data?.data.data ?? NONE, isLoading: isPending, refresh: onRefresh };
}
