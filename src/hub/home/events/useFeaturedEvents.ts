import { useQuery } from '@tanstack/react-query';
import { useCallback, useRef } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { times } from '@/core/times';
import type { FightsType } from '@/events/state';
import { api } from '@/services/api';
import type { FightEvent } from '@/services/records';

const LIMIT = 12;
const NONE: FightEvent[] = [];

const featuredEventsQueryKey = (type: FightsType) => ['fights-featured', type] as const;

/** The events that the editors picked. */
export function useFeaturedEvents(type: FightsType) {
  const { stage, vultr, local } = useAdminApiMode();
  const isRefreshing = useRef(false);
  const { data, isPending, refetch } = useQuery({
    queryKey: [...featuredEventsQueryKey(type), stage, vultr, local],
    queryFn: ({ signal }) =>
      api.events(
        { type, offset: 0, limit: LIMIT, featured: true },
        { stage, vultr, local, refreshing: isRefreshing.current, abortController: { signal } },
      ),
    staleTime: 2 * times.minute,
    refetchOnWindowFocus: false,
  });
  const refresh = useCallback(async (): Promise<void> => {
    isRefreshing.current = true;
    await refetch();
    isRefreshing.current = false;
  }, [refetch]);
  return { events: data?.data.data ?? NONE, isLoading: isPending, refresh };
}
