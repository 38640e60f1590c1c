import { useQueryClient } from '@tanstack/react-query';
import { useCallback } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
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
let refresh: Promise<void> | undefined;

/** The featured posts, newest first, the same for every screen. A load that fails leaves the earlier ones. */
export function useGetFeaturedNews({ enabled = true }: { enabled?: boolean } = {}) {
  const { stage, vultr, local } = useAdminApiMode();
  const queryKey = ['news-featured', stage, vultr, local];
  const queries = useQueryClient();
  const { query, data, isLoading, onRefresh } = useQueryItem(queryKey, {
    getFetch: ({ signal, refreshing }) =>
      fetchFeatured({ stage, vultr, local, refreshing, abortController: { signal } }, (posts) =>
        queries.setQueryData<NewsData[]>(queryKey, (known) => known ?? posts, { updatedAt: 0 }),
      ),
    enabled,
    staleTime: 2 * minute,
    refetchInterval: useNewsInterval(),
  });
  const refreshFeaturedNews = useCallback(
    () => (refresh ??= onRefresh().finally(() => (refresh = undefined))),
    [onRefresh],
  );
  return {
    featuredNews: data ?? NONE,
    isLoading: (query.isPending || isLoading) && query.failureCount === 0,
    refreshFeaturedNews,
  };
}
