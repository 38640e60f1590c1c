import { useMemo } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useGetMessageErrorFromQueryList, useQueryList } from '@/core/hooks';
import { latestOnly } from '@/core/utils';
import { api } from '@/services/api';
import { useEventBell } from '@/services/lists';
import type { FightsType } from './state';

const PAGE = 20;

type EventsQuery = {
  type: FightsType;
  /** Part of an event's name. */
  name?: string;
  /** Ids; an empty list asks for every network. */
  networks?: readonly number[];
};

/** Names that could be taken for network ids, or for two parts, are quoted. */
const nameKey = (name: string) => (/[\d_]/.test(name) ? JSON.stringify(name) : name);

export function eventsListKey({ type, name, networks }: EventsQuery): string {
  const parts = [type, name === undefined ? undefined : nameKey(name), networks?.map(String).sort().join('-')];
  return parts.filter((part) => part !== undefined).join('_');
}

/** The events of one list, page after page, in the order of the service. */
export function useGetEvents({ type, name, networks, focus }: EventsQuery & { focus: boolean }) {
  const { stage, vultr, local } = useAdminApiMode();
  const { data, query, renew, ...list } = useQueryList(
    ['fights', eventsListKey({ type, name, networks }), stage, vultr, local],
    {
      enabled: focus,
      getFetch: ({ pageParam, signal, refreshing }) =>
        api.events(
          { type, name, limit: PAGE, offset: pageParam * PAGE, networks },
          { stage, vultr, local, abortController: { signal }, refreshing },
        ),
    },
  );
  useEventBell(renew, focus);
  const pages = data?.pages;
  const events = useMemo(
    () =>
      latestOnly(
        (pages ?? []).flatMap((page) => page.data.data),
        ({ id }) => id,
      ),
    [pages],
  );
  return { ...list, events, errorMessage: useGetMessageErrorFromQueryList(query).errorMessage };
}
