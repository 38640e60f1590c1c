import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useCallback } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { isLoadSeen, patiently } from '@/core/hooks/patiently';
import { useRefreshing, useWanted } from '@/core/hooks/queryFetch';
import { minute } from '@/core/times';
import { news } from '@/services/content/posts';
import type { ContentOptions, NewsData } from '@/services/records';
import { uniquePosts } from './feed/uniquePosts';
import { useNewsInterval } from './useNewsInterval';

const PAGE = 30;
const PAGES = 5;

const byNewest = ({ attributes: a }: NewsData, { attributes: b }: NewsData): number =>
  a.post_at === b.post_at ? 0 : a.post_at < b.post_at ? 1 : -1;

const pickFeatured = (posts: NewsData[]): NewsData[] =>
  uniquePosts(posts)
    .filter(({ attributes }) => attributes.is_featured === 1)
    .sort(byNewest);

/**
 * Production can't be asked for the featured posts alone, so they are picked from the newest; `onNewest` gets those of
 * the first page, which older ones only follow.
 */
async function fetchFeatured(options: ContentOptions, onNewest: (posts: NewsData[]) => void): Promise<NewsData[]> {
  if (options.local || options.vultr || options.stage) {
    const { data } = await news({ limit: 10, offset: 0, posttype: 'all', featured: true }, options);
    return data.data.toSorted(byNewest);
  }
  const posts: NewsData[] = [];
  for (let page = 0; page < PAGES; page += 1) {
    // The first page drops the stored ones, so the others are fresh without dropping it again.
    const refreshing = options.refreshing && page === 0;
    const { data } = await news({ limit: PAGE, offset: page * PAGE }, { ...options, refreshing });
    posts.push(...data.data);
    if (data.data.length < PAGE) break;
    if (page === 0) onNewest(pickFeatured(posts));
  }
  return pickFeatured(posts);
}

const NONE: NewsData[] = [];

/** Several screens refresh at once when the app comes back. */
let refresh: Promise<unknown> | undefined;

/** The featured posts, newest first, the same for every screen. A load that fails leaves the earlier ones. */
export function useGetFeaturedNews({ enabled = true }: { enabled?: boolean } = {}) {
  const { stage, vultr, local } = useAdminApiMode();
  const queryKey = ['news-featured', stage, vultr, local];
  const queries = useQueryClient();
  const query = useQuery({
    queryKey,
    queryFn: patiently(({ signal }) =>
      fetchFeatured({ stage, vultr, local, refreshing: isRefreshing(), abortController: { signal } }, (posts) =>
        queries.setQueryData<NewsData[]>(queryKey, (known) => known ?? posts, { updatedAt: 0 }),
      ),
    ),
    enabled: useWanted(enabled),
    staleTime: 2 * minute,
    refetchInterval: useNewsInterval(),
    refetchOnWindowFocus: false,
  });
  const { refetch } = query;
  const { isRefreshing, onRefresh } = useRefreshing(
    useCallback(() => (refresh ??= refetch().finally(() => (refresh = undefined))), [refetch]),
  );
  const isLoading = (query.isPending || isLoadSeen(query)) && query.failureCount === 0;
  return { featuredNews: query.data ?? NONE, isLoading, refreshFeaturedNews: onRefresh };
}
