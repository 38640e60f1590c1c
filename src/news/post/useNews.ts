import { useQueryClient } from '@tanstack/react-query';
import { useCallback } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { askAhead, useQueryItem, useRecordKey } from '@/core/hooks';
import { second } from '@/core/times';
import { type RecordKey, withTimeout } from '@/core/utils';
import { newsId } from '@/services/content/posts';
import type { NewsData } from '@/services/records';
import { useMeasureMedia } from '../pictures/useMeasureMedia';

const PATIENCE = second;

function usePostQuery() {
  const { stage, vultr, local } = useAdminApiMode();
  return useCallback(
    (key: number | string, uuid: string) => ({
      queryKey: ['news', key, stage, vultr, local],
      async load(signal: AbortSignal, refreshing = false) {
        const post = await newsId(key, { stage, vultr, local, abortController: { signal }, refreshing });
        // Its comments go by it, and maybe only a list has told it.
        post.attributes.uuid ||= uuid;
        return post;
      },
    }),
    [stage, vultr, local],
  );
}

/** The whole post; a failed load is no answer, so the next look asks again. */
export function useNews(asked: RecordKey, enabled = true) {
  const measureMedia = useMeasureMedia();
  const { key, follow } = useRecordKey(asked);
  const { queryKey, load } = usePostQuery()(key, asked.uuid);
  const { data, query, isLoading, isMissing, onRefresh } = useQueryItem(queryKey, {
    enabled: enabled && Boolean(key),
    async getFetch({ signal, refreshing }) {
      const whole = await load(signal, refreshing);
      await measureMedia([whole]);
      return whole;
    },
  });
  follow(data?.attributes);
  // The tries that follow a failed one go on unseen.
  const hasFailed = query.failureCount > 0;
  return { key, news: data, isLoading: isLoading && !hasFailed, hasFailed, isMissing: !key || isMissing, onRefresh };
}

/** Waits a moment for whole posts, so that their cards have them from the start. */
export function useLoadPosts() {
  const queries = useQueryClient();
  const getQuery = usePostQuery();
  return useCallback(
    async (posts: NewsData[]): Promise<void> => {
      const loads = posts.map(({ attributes: { id, uuid } }) => {
        const { queryKey, load } = getQuery(id || uuid, uuid);
        return askAhead(queries, { queryKey, getFetch: ({ signal }) => load(signal) });
      });
      await withTimeout(Promise.allSettled(loads), PATIENCE);
    },
    [queries, getQuery],
  );
}
