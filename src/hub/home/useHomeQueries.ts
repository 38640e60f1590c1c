/*
 * Sets up the queries behind Home and one refresh that renews them together. Upcoming events,
 * featured events and settings start at once, while places, news, polls and featured news wait for
 * the head start. The boxers depend on the upcoming events, whose names are part of their key.
 * Each pull is counted, and from the counts come the loading flags and a key that changes with
 * every pull.
 */
import { useMemo, useState } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useEventByAppActiveAfterDuration, useQueryItem, useShowPerformanceComponent } from '@/core/hooks';
import { isLoadSeen } from '@/core/hooks/patiently';
import { type FetchContext, useRefreshing } from '@/core/hooks/queryFetch';
import { minute } from '@/core/times';
import { recountComments } from '@/likes/state';
import { useGetFeaturedNews } from '@/news/useGetFeaturedNews';
import { useNewsInterval } from '@/news/useNewsInterval';
import { api } from '@/services/api';
import { useEventBell } from '@/services/lists';
import type { ContentOptions } from '@/services/records';
import { loadSoonBoxers, type SoonBoxer, soonEventNames } from './boxers/loadSoonBoxers';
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
  // Part of each query key here, so that data from one back-end is never shown for another. The
  // placeholder of the boxers relies on these three standing right after the name.
  const mode = [stage, vultr, local];
  // Fits a loader that takes content options to what useQueryItem expects. The query's signal is
  // wrapped in an object because the options carry an abortController, of which only the signal is
  // given.
  const getFetch =
    <T>(load: (options: ContentOptions) => Promise<T>) =>
    ({ signal, refreshing }: FetchContext) =>
      load({ stage, vultr, local, refreshing, abortController: { signal } });
  const upcoming = useQueryItem(['home-upcoming', ...mode], { getFetch: getFetch(loadUpcoming) });
  useEventBell(upcoming.renew);
  const featuredEvents = useFeaturedEvents('upcoming');
  const settings = useQueryItem(['home-settings', ...mode], { getFetch: getFetch(api.settings) });
  // Stays false during the head start, and the queries that get it as enabled don't load until
  // then.
  const { show: enabled } = useShowPerformanceComponent({ interactions: HEAD_START });
  const places = useQueryItem(['home-bars', ...mode], { getFetch: getFetch(loadPlaces), enabled });
  const refetchInterval = useNewsInterval();
  const news = useQueryItem(['home-news', ...mode], { getFetch: getFetch(loadNews), enabled, refetchInterval });
  const polls = useQueryItem(['home-polls', ...mode], { getFetch: getFetch(loadPolls), enabled });
  // Empty until the upcoming events are there, which also keeps the boxers' query switched off.
  const soonEvents = useMemo(() => soonEventNames(upcoming.data ?? []), [upcoming.data]);
  // Other event names make another key and so a query without data, which the placeholder fills
  // with the earlier boxers. It compares places 1 to 3 of the old key with the current mode, both
  // joined as text such as "false,false,false". After a change of back-end, or with no events
  // soon, nothing is carried over.
  const soonBoxers = useQueryItem<SoonBoxer[]>(['home-soon-boxers', ...mode, soonEvents.join(',')], {
    getFetch: getFetch((options) => loadSoonBoxers(soonEvents, options)),
    enabled: soonEvents.length > 0,
    // Those of the events before stay until the next ones are known.
    placeholderData: (known, query) =>
      soonEvents.length > 0 && String(query?.queryKey.slice(1, 4)) === String(mode) ? known : undefined,
  });
  const featuredNews = useGetFeaturedNews({ enabled });

  // The boxers are left out when there are no events to ask for; the false that then stands in the
  // list is harmless to Promise.all. If the renewed events bring other names, the new key loads by
  // itself.
  const { onRefresh } = useRefreshing(() =>
    Promise.all([
      ...[upcoming, settings, places, news, polls].map(({ renew }) => renew()),
      soonEvents.length > 0 && soonBoxers.renew(),
      featuredEvents.refresh(),
      featuredNews.refreshFeaturedNews(),
    ]),
  );
  // Yesterday's events are no news.
  useEventByAppActiveAfterDuration({ duration: minute, onEvent: onRefresh });
  // A count and not a flag, because pulls can overlap: with two running, the end of the first
  // leaves 1 and the refresh still counts as running. The second number only grows. The hook above
  // calls onRefresh directly, so its refreshes count as no pull.
  const [pulls, setPulls] = useState({ running: 0, all: 0 });
  const refresh = async () => {
    recountComments();
    setPulls(({ running, all }) => ({ running: running + 1, all: all + 1 }));
    await onRefresh();
    setPulls(({ running, all }) => ({ running: running - 1, all }));
  };
  // Whoever pulled needn't watch what fails being tried again.
  const isAsking = [upcoming, settings, places, news, polls].some(
    ({ query }) => isLoadSeen(query) && query.failureCount === 0,
  );

  // isRefreshing lasts until onRefresh is through, retries included. isRefreshShown can end
  // sooner, once none of the five queries is in a load that is seen and hasn't failed yet.
  return {
    isRestDue: enabled,
    apiModeKey: mode.join(':'),
    upcoming: upcoming.query,
    settings: settings.query,
    places: places.query,
    news: news.query,
    polls: polls.query,
    soonEvents,
    soonBoxers: soonBoxers.query,
    featuredEvents,
    featuredNews,
    refresh,
    isRefreshing: pulls.running > 0,
    isRefreshShown: pulls.running > 0 && isAsking,
    /** Another one with each pull. */
    refreshKey: pulls.all,
  };
}
