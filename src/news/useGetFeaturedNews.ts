import { onlineManager } from '@tanstack/react-query';
import { useCallback, useEffect, useRef, useState } from 'react';
import { type ApiMode, useAdminApiMode } from '@/core/admin/flags';
import { useLatest } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { second } from '@/core/times';
import { news } from '@/services/content/posts';
import type { ContentOptions, NewsData } from '@/services/records';
import { uniquePosts } from './feed/uniquePosts';

const PAGE = 30;
const PAGES = 5;
const RETRIES = 4;
const RETRY_DELAY = 10 * second;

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

/** The featured posts, newest first. A load that fails leaves the earlier ones. */
export function useGetFeaturedNews({ enabled = true }: { enabled?: boolean } = {}) {
  const apiMode = useAdminApiMode();
  const [featuredNews, setFeaturedNews] = useState<NewsData[]>([]);
  const [running, setRunning] = useState(0);
  /** The back-end whose posts were asked for last. */
  const [loaded, setLoaded] = useState<ApiMode>();
  const [failures, setFailures] = useState(0);
  const latest = useLatest({ apiMode });
  const loads = useRef({ started: 0, shown: 0 });

  const load = useCallback(
    (refreshing: boolean): Promise<void> => {
      const turn = (loads.current.started += 1);
      // A later load may have answered already.
      const isWanted = () => latest.apiMode === apiMode && turn > loads.current.shown;
      const showNewest = (posts: NewsData[]) =>
        isWanted() && setFeaturedNews((known) => (known.length ? known : posts));
      return fetchFeatured({ ...apiMode, refreshing }, showNewest)
        .then((posts) => {
          setFailures(0);
          if (!isWanted()) return;
          loads.current.shown = turn;
          setFeaturedNews(posts);
        })
        .catch((error: unknown) => {
          setFailures((count) => count + 1);
          if (__DEV__) console.warn('Featured news', error);
        })
        .finally(() => setLoaded(apiMode))
        .then(() => {});
    },
    [apiMode, latest],
  );
  // Posts are written in the language of the texts.
  const t = useTranslate();
  useEffect(() => {
    if (enabled) void load(false);
  }, [enabled, load, t]);

  useEffect(() => {
    if (failures === 0) return undefined;
    const retry = () => void load(false);
    const timer = failures <= RETRIES ? setTimeout(retry, RETRY_DELAY) : undefined;
    const stop = onlineManager.subscribe((isOnline) => isOnline && retry());
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [failures, load]);

  const refreshFeaturedNews = useCallback(
    async ({ refreshing = false }: { refreshing?: boolean } = {}): Promise<void> => {
      setRunning((count) => count + 1);
      await load(refreshing);
      setRunning((count) => count - 1);
    },
    [load],
  );

  return { featuredNews, isLoading: running > 0 || loaded !== apiMode, refreshFeaturedNews };
}
