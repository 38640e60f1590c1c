import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import { createElement, type PropsWithChildren } from 'react';
import { isStageModeState } from '@/core/admin/switches';
import { store } from '@/core/store';
import { clearFetchCache } from '@/services/api/responseCache';
import { standInContentService } from '@/testing/contentService';
import { useGetFeaturedNews } from './useGetFeaturedNews';

/**
 * Each id is a minute older than the one before, so ids in rising order are posts from newest to
 * oldest.
 */
const item = (id: number, is_featured: number) => ({
  id,
  uuid: `post-${id}`,
  title: `Post ${id}`,
  excerpt: '',
  post_at: new Date(Date.UTC(2026, 0, 1) - id * 60_000).toISOString(),
  image_data: null,
  is_featured,
  type: 'news',
  images: null,
});

/** A service with so many posts, of which every fourth is featured. */
function serve(total: number) {
  const service = standInContentService();
  const pages: string[] = [];
  service.answer = () => {
    const query = new URL(service.requests.at(-1)!.url).searchParams;
    const [offset, limit] = [Number(query.get('offset')), Number(query.get('limit'))];
    pages.push(`${offset}+${limit}${query.get('featured') ? ' featured' : ''}`);
    // Ids 1, 5, 9 and so on are featured; the slice past the end is shorter than the limit, which
    // tells the hook to stop.
    const data = Array.from({ length: total }, (_, id) => item(id, Number(id % 4 === 1))).slice(offset, offset + limit);
    return { body: { data, meta: { pagination: { total, offset, limit } } } };
  };
  return { service, pages };
}

/** Two screens that show them. */
async function load() {
  // Without retries a failed load settles at once. Each call has a client of its own, so no query
  // data passes from one load to the next.
  const client = new QueryClient({ defaultOptions: { queries: { retry: false } } });
  const wrapper = ({ children }: PropsWithChildren) => createElement(QueryClientProvider, { client }, children);
  const { result, unmount } = renderHook(() => [useGetFeaturedNews(), useGetFeaturedNews()] as const, { wrapper });
  expect(result.current.map(({ isLoading }) => isLoading)).toEqual([true, true]);
  await waitFor(() => expect(result.current.map(({ isLoading }) => isLoading)).toEqual([false, false]));
  // Both screens refresh in the same moment, which should lead to a single round of requests.
  const refresh = () => act(() => Promise.all(result.current.map(({ refreshFeaturedNews }) => refreshFeaturedNews())));
  const ids = () => result.current[1].featuredNews.map(({ attributes }) => attributes.id);
  return { refresh, unmount, ids };
}

test('picks the featured posts from the newest 150 at most, once for all screens', async () => {
  const short = serve(64);
  const { ids, refresh, unmount } = await load();
  // 64 posts make pages of 30, 30 and 4, and the short third one ends the search.
  const asked = ['0+30', '30+30', '60+30'];
  expect(short.pages).toEqual(asked);
  expect(ids()).toEqual([1, 5, 9, 13, 17, 21, 25, 29, 33, 37, 41, 45, 49, 53, 57, 61]);
  await refresh();
  expect(short.pages).toEqual([...asked, ...asked]);

  // A refresh that fails must leave the sixteen posts found before.
  short.service.isOffline = true;
  await refresh();
  expect(ids()).toHaveLength(16);
  unmount();

  // Stored answers of the first service would otherwise stand in for requests to the second.
  clearFetchCache();
  const long = serve(200);
  (await load()).unmount();
  // 200 posts would fill more pages, but the search ends after five pages of 30.
  expect(long.pages).toEqual(['0+30', '30+30', '60+30', '90+30', '120+30']);
});

test('asks other back-ends for the featured posts alone', async () => {
  const { pages } = serve(64);
  act(() => store.set(isStageModeState, true));
  const { unmount } = await load();
  // Here the service filters by itself, so one request for ten posts is enough.
  expect(pages).toEqual(['0+10 featured']);
  unmount();
  // The store outlives the test, so the switch is set back.
  act(() => store.set(isStageModeState, false));
});
