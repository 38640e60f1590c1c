/*
 * Loads a boxer by id or uuid through a cached query and hands its data to useRenewal.
 */
import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
import type { RecordKey } from '@/core/utils';
import { api } from '@/services/api';
import { useRenewal } from '@/services/lists';

/** The whole record of a boxer; none until it has loaded. */
export function useBoxer({ id, uuid }: RecordKey) {
  const { stage, vultr, local } = useAdminApiMode();
  // An id of 0 falls through to the uuid; with neither, nothing is fetched and the boxer counts as
  // missing.
  const key = id || uuid;
  // The mode flags belong to the key, so each mode caches its own record.
  const { data, query, isLoading, isMissing, onRefresh, renew } = useQueryItem(['boxer', key, stage, vultr, local], {
    enabled: Boolean(key),
    getFetch: ({ signal, refreshing }) =>
      api.boxersId(key, { stage, vultr, local, abortController: { signal }, refreshing }),
  });
  useRenewal({ data, renew });
  return {
    boxer: data,
    isLoading,
    onRefresh,
    isMissing: !key || isMissing,
    hasFailed: query.failureCount > 0,
  };
}
