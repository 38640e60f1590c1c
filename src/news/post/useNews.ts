import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
import { NotFoundError } from '@/services/api/NotFoundError';
import { newsId } from '@/services/content/posts';
import type { NewsAttributes } from '@/services/records';
import { useMeasureMedia } from '../pictures/useMeasureMedia';

/** The whole post; a failed load is no answer, so the next look asks again. */
export function useNews({ id, uuid }: Pick<NewsAttributes, 'id' | 'uuid'>, enabled = true) {
  const { stage, vultr, local } = useAdminApiMode();
  const measureMedia = useMeasureMedia();
  const key = id || uuid;
  const { data, query, isLoading, onRefresh } = useQueryItem(['news', key, stage, vultr, local], {
    enabled: enabled && Boolean(key),
    async getFetch({ signal, refreshing }) {
      const post = await newsId(key, { stage, vultr, local, abortController: { signal }, refreshing });
      await measureMedia([post]);
      return post;
    },
  });
  // The tries that follow a failed one go on unseen.
  const hasFailed = query.failureCount > 0;
  const isMissing = !key || query.error instanceof NotFoundError;
  return { news: data, isLoading: isLoading && !hasFailed, hasFailed, isMissing, onRefresh };
}
