import { useQuery } from '@tanstack/react-query';
import { useAdminApiMode } from '@/core/admin/flags';
import { patiently } from '@/core/hooks/patiently';
import { useWanted } from '@/core/hooks/queryFetch';
import { times } from '@/core/times';
import { api } from '@/services/api';
import type { FightsType } from '../state';
import type { FightEvent } from '@/services/records';

const LIMIT = 12;
const NONE: FightEvent[] = [];

export const classicEventsQueryKey = (type: FightsType) => ['fights-classic', type] as const;

/** Great past events; production doesn't know them yet. */
export function useClassicEvents(type: FightsType) {
  const { stage, vultr, local } = useAdminApiMode();
  const { data, isLoading } = useQuery({
    queryKey: [...classicEventsQueryKey(type), stage, vultr, local],
    queryFn: patiently(({ signal }) =>
      api.events(
        { type, offset: 0, limit: LIMIT, event_type: 'classic' },
        { stage, vultr, local, abortController: { signal } },
      ),
    ),
    enabled: useWanted(type === 'past' && (stage || vultr || local)),
    staleTime: 2 * times.minute,
    networkMode: 'always',
  });
  return { events: data?.data.data ?? NONE, isLoading };
}
