/*
 * Loads up to twelve classic events for the past list, through a query that is enabled when a
 * stage, vultr or local flag is set.
 */
import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
import { times } from '@/core/times';
import { api } from '@/services/api';
import type { FightsType } from '../state';
import type { FightEvent } from '@/services/records';

const LIMIT = 12;
/**
 * One shared array, so that the result keeps its identity while there is no data.
 */
const NONE: FightEvent[] = [];

export const classicEventsQueryKey = (type: FightsType) => ['fights-classic', type] as const;

/** Great past events; production doesn't know them yet. */
export function useClassicEvents(type: FightsType) {
  const { stage, vultr, local } = useAdminApiMode();
  // The flags are part of the key, so back-ends don't share cached answers.
  const { data } = useQueryItem([...classicEventsQueryKey(type), stage, vultr, local], {
    getFetch: ({ signal }) =>
      api.events(
        { type, offset: 0, limit: LIMIT, event_type: 'classic' },
        { stage, vultr, local, abortController: { signal } },
      ),
    enabled: type === 'past' && (stage || vultr || local),
    staleTime: 2 * times.minute,
  });
  return { events: data?.data.data ?? NONE };
}
