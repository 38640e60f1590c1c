/*
 * Asks the API for one post of each type, with a separate query per type, so that one can fail or
 * load without the others.
 */
import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
import { api } from '@/services/api';
import type { NewsData, PostType } from '@/services/records';

export const POST_TYPES: readonly PostType[] = ['post', 'news', 'video', 'poll'];

function useSample(posttype: PostType) {
  const mode = useAdminApiMode();
  // The API mode is part of the key, so a sample from one server isn't shown for another.
  return useQueryItem<NewsData | null>(['admin-news-push-sample', posttype, mode.stage, mode.vultr, mode.local], {
    async getFetch({ signal }) {
      const { data } = await api.news({ offset: 0, limit: 1, posttype }, { ...mode, abortController: { signal } });
      // An empty answer becomes null, which differs from the undefined of a query without data.
      return data.data[0] ?? null;
    },
  });
}

/** The newest post of each type, in the order of the types. */
export const useLatestNewsByPostTypeSamples = () => [
  useSample('post'),
  useSample('news'),
  useSample('video'),
  useSample('poll'),
];
