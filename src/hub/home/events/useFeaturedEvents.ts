/*
 * Fetches one page of at most twelve featured events of a type, keeps it in the query cache and
 * gives the event bell the means to renew it.
 */
import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
import { times } from '@/core/times';
import type { FightsType } from '@/events/state';
import { api } from '@/services/api';
import { useEventBell } from '@/services/lists';
import type { FightEvent } from '@/services/records';

const LIMIT = 12;
/**
 * One shared array, so that `events` stays the same value from render to render while there is no
 * data, and memos that depend on it do not run again.
 */
const NONE: FightEvent[] = [];

const featuredEventsQueryKey = (type: FightsType) => ['fights-featured', type] as const;

/** The events that the editors picked. */
export function useFeaturedEvents(type: FightsType) {
  const { stage, vultr, local } = useAdminApiMode();
  // The admin mode is part of the key, so events fetched in one mode are not shown in another.
  const { data, isAwaited, onRefresh, renew } = useQueryItem([...featuredEventsQueryKey(type), stage, vultr, local], {
    getFetch: ({ signal, refreshing }) =>
      api.events(
        { type, offset: 0, limit: LIMIT, featured: true },
        { stage, vultr, local, refreshing, abortController: { signal } },
      ),
    staleTime: 2 * times.minute,
  });
  useEventBell(renew);
  return { events: data?.data.data ?? NONE, isLoading: isAwaited, refresh: onRefresh };
}
