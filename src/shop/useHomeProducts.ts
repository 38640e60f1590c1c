/*
 * Fetches the products marked for home in a single request, without further pages, and caches them
 * separately for each back-end mode.
 */
import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
import { api } from '@/services/api';

/**
 * Only asked for: a longer answer isn't cut here.
 */
const SHOWN = 8;

/** The products of the Home tab. */
export function useHomeProducts() {
  const mode = useAdminApiMode();
  const { stage, local, vultr } = mode;
  return useQueryItem(['home-products', stage, local, vultr], {
    getFetch: async ({ signal, refreshing }) => {
      const page = await api.products({ home: true, limit: SHOWN }, mode, { refreshing, abortController: { signal } });
      return page.products;
    },
  });
}
