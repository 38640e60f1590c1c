import { useQuery } from '@tanstack/react-query';
import { useMemo, useState } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useEventByAppActiveAfterDuration, useQueryItem, useShowPerformanceComponent } from '@/core/hooks';
import { isLoadSeen, patiently } from '@/core/hooks/patiently';
import { useRefreshing, useWanted } from '@/core/hooks/queryFetch';
import { minute } from '@/core/times';
import { useGetFeaturedNews } from '@/news/useGetFeaturedNews';
import { useNewsInterval } from '@/news/useNewsInterval';
import { api } from '@/services/api';
import { useEventBell } from '@/services/lists';
import type { ContentOptions } from '@/services/records';
import { loadSoonBoxers, soonEventNames } from './boxers/loadSoonBoxers';
import { useFeaturedEvents } from './events/useFeaturedEvents';
import { loadPolls } from './poll/loadPolls';

const UPCOMING = 20;
const NEWS = 15;
/** So many frames the events, which stand at the top, come before everything else. */
const HEAD_START = 10;

const loadUpcoming = async (options: ContentOptions) =>
  (await api.events({ type: 'upcoming', offset: 0, limit: UPCOMING }, options)).data.data;
const loadNews = async (options: ContentOptions) =>
  (await api.news({ offset: 0, limit: NEWS, posttype: 'all' }, options)).data.data;
const loadPlaces = async (options: ContentOptions) => (await api.bars(options)).data;

/** Everything that Home asks the content service for, and a pull that asks for all of it anew. */
export function useHomeQueries() {
  const { stage, vultr, local } = useAdminApiMode();
  const isWanted = useWanted();
  const ask = <T>(name: string, load: (options: ContentOptions) => Promise<T>, ...more: string[]) => ({
    queryKey: [name, stage, vultr, local, ...more],
    queryFn: patiently(({ signal }) =>
      load({ stage, vultr, local, refreshing: isRefreshing(), abortController: { signal } }),
    ),
    enabled: isWanted,
    refetchOnWindowFocus: false,
  });
  const {
    query: upcoming,
    onRefresh: refreshUpcoming,
    renew: renewUpcoming,
  } = useQueryItem(['home-upcoming', stage, vultr, local], {
    getFetch: ({ signal, refreshing }) =>
      loadUpcoming({ stage, vultr, local, refreshing, abortController: { signal } }),
  });
  useEventBell(renewUpcoming);
  const featuredEvents = useFeaturedEvents('upcoming');
  const settings = useQuery(ask('home-settings', api.settings));
  const { show: isRestDue } = useShowPerformanceComponent({ interactions: HEAD_START });
  const isRestWanted = useWanted(isRestDue);
  const places = useQuery({ ...ask('home-bars', loadPlaces), enabled: isRestWanted });
  const news = useQuery({ ...ask('home-news', loadNews), enabled: isRestWanted, refetchInterval: useNewsInterval() });
  const polls = useQuery({ ...ask('home-polls', loadPolls), enabled: isRestWanted });
  const soonEvents = useMemo(() => soonEventNames(upcoming.data ?? []), [upcoming.data]);
  const soonBoxers = useQuery({
    ...ask('home-soon-boxers', (options) => loadSoonBoxers(soonEvents, options), soonEvents.join(',')),
    enabled: useWanted(soonEvents.length > 0),
    // Those of the events before stay until the next ones are known.
    placeholderData: (known, query) =>
      soonEvents.length > 0 && String(query?.queryKey.slice(1, 4)) === String([stage, vultr, local])
        ? known
        : undefined,
  });
  const featuredNews = useGetFeaturedNews({ enabled: isRestDue });

  const { isRefreshing, onRefresh } = useRefreshing(() =>
    Promise.all([
      refreshUpcoming(),
      ...[settings, places, news, polls].map(({ refetch }) => refetch()),
      soonEvents.length > 0 && soonBoxers.refetch(),
      featuredEvents.refresh(),
      featuredNews.refreshFeaturedNews(),
    ]),
  );
  // Yesterday's events are no news.
  useEventByAppActiveAfterDuration({ duration: minute, onEvent: onRefresh });
  const [pulls, setPulls] = useState({ running: 0, all: 0 });
  const refresh = async () => {
    setPulls(({ running, all }) => ({ running: running + 1, all: all + 1 }));
    await onRefresh();
    setPulls(({ running, all }) => ({ running: running - 1, all }));
  };
  // Whoever pulled needn't watch what fails being tried again.
  const isAsking = [upcoming, settings, places, news, polls].some(
    (query) => isLoadSeen(query) && query.failureCount === 0,
  );

  return {
    isRestDue,
    apiModeKey: [stage, vultr, local].join(':'),
    upcoming,
    settings,
    places,
    news,
    polls,
    soonEvents,
    soonBoxers,
    featuredEvents,
    featuredNews,
    refresh,
    isRefreshing: pulls.running > 0,
    isRefreshShown: pulls.running > 0 && isAsking,
    /** Another one with each pull. */
    refreshKey: pulls.all,
  };
}
