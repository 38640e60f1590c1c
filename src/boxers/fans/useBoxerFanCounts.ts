/*
 * Reads the star counts for a list of boxers and returns a lookup by id together with a refetch.
 * The ids are collected for administrators alone, and an empty list of ids switches the query off.
 * The user-data service is tried first where ratings come from it; when it yields null, or isn't
 * the source, the batch read from `paths` answers.
 */
import { useCallback } from 'react';
import { useAdminApiMode, useAdminKeySelector } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
import { useMysqlBoxerRatings } from '@/core/writeMode';
import { getBoxerFanCountsBatch } from '@/services/paths';
import type { BoxersData } from '@/services/records';
import { fetchMysqlBoxerFanCountsBatch } from '@/services/userData';

/** The stars of a list's boxers. Only administrators see them, so for others nothing is read. */
export function useBoxerFanCounts(boxers: readonly BoxersData[], enabled = true) {
  const isAdmin = useAdminKeySelector('isAdmin');
  const isFromService = useMysqlBoxerRatings();
  const mode = useAdminApiMode();
  const ids = isAdmin ? boxers.map(({ attributes }) => String(attributes.id)) : [];
  const { stage, vultr, local } = mode;

  // Whatever decides where the counts come from is part of the key, so a changed source or mode
  // isn't served from the other's answer.
  const { data: counts, onRefresh } = useQueryItem(['boxer-fan-counts', ids, isFromService, stage, vultr, local], {
    enabled: enabled && ids.length > 0,
    keepPrevious: true,
    getFetch: async ({ signal }) =>
      (isFromService && !signal.aborted ? await fetchMysqlBoxerFanCountsBatch(mode, ids) : null) ??
      getBoxerFanCountsBatch(ids),
  });
  // 0 stands both for a boxer without an entry and for counts that haven't arrived.
  const getCount = useCallback((id: string) => counts?.[id] ?? 0, [counts]);
  const refetch = useCallback(async () => {
    if (isAdmin) await onRefresh();
  }, [isAdmin, onRefresh]);
  return { getCount, refetch };
}
