import { useQueries } from '@tanstack/react-query';
import { useAdminApiMode } from '@/core/admin/flags';
import { patiently } from '@/core/hooks/patiently';
import { api } from '@/services/api';
import type { NewsData, PostType } from '@/services/records';

export const POST_TYPES: readonly PostType[] = ['post', 'news', 'video', 'poll'];

/** The newest post of each type, in the order of the types. */
export function useLatestNewsByPostTypeSamples() {
  const mode = useAdminApiMode();
  return useQueries({
    queries: POST_TYPES.map((posttype) => ({
      queryKey: ['admin-news-push-sample', posttype, mode.stage, mode.vultr, mode.local],
      queryFn: patiently(async ({ signal }): Promise<NewsData | null> => {
        const { data } = await api.news({ offset: 0, limit: 1, posttype }, { ...mode, abortController: { signal } });
        return data.data[0] ?? null;
      }),
    })),
  });
}
