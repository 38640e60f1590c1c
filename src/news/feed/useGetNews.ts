/*
 * Loads the news list of one type in pages and joins them into one array. Each page is held back
 * until its media were measured and its incomplete polls loaded, so cards can be drawn at their
 * final height. The API mode and the filter are part of the query key, so a change of either
 * starts a separate list.
 */
import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useGetMessageErrorFromQueryList, useQueryList } from '@/core/hooks';
import { isTabletState } from '@/core/shared/layout';
import { news as fetchNews } from '@/services/content/posts';
import type { PostType } from '@/services/records';
import { useMeasureMedia } from '../pictures/useMeasureMedia';
import { useLoadPosts } from '../post/useNews';
import { uniquePosts } from './uniquePosts';

export type NewsFilter = PostType | 'all';

/** The posts of one type, page by page. */
export function useGetNews({ focus = true, filter = 'all' }: { focus?: boolean; filter?: NewsFilter }) {
  const { stage, vultr, local } = useAdminApiMode();
  const measureMedia = useMeasureMedia();
  const loadPosts = useLoadPosts();
  // Also the step of the offset: with 5 per page, pageParam 2 asks for posts from offset 10.
  const limit = useAtomValue(isTabletState) ? 10 : 5;
  const list = useQueryList(['news-list', stage, vultr, local, filter], {
    enabled: focus,
    async getFetch({ pageParam, signal, refreshing }) {
      const page = await fetchNews(
        { limit, offset: pageParam * limit, posttype: filter },
        { stage, vultr, local, abortController: { signal }, refreshing },
      );
      // With their questions they have their height.
      const polls = page.data.data.filter(
        ({ attributes, relations }) => attributes.type === 'poll' && !relations.quizzes,
      );
      await Promise.all([measureMedia(page.data.data), loadPosts(polls)]);
      return page;
    },
  });
  const { data, query, onEndReached } = list;
  // Without data this is an empty array, and it keeps its identity until the data changes.
  const news = useMemo(() => uniquePosts(data?.pages.flatMap((page) => page.data.data) ?? []), [data]);
  const { errorMessage } = useGetMessageErrorFromQueryList(query);
  return { ...list, news, errorMessage, onNext: onEndReached };
}
