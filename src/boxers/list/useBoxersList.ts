import { useAtomValue } from 'jotai';
import { useCallback, useMemo } from 'react';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useGetMessageErrorFromQueryList } from '@/core/hooks';
import type { BoxersData } from '@/services/records';
import { useBoxerFanCounts } from '../fans/useBoxerFanCounts';
import { useBoxerFanTop50, useBoxerFanTop50Boxers } from '../fans/useBoxerFanTop50';
import { activeDivisionAliasState, type BoxersType } from '../state';
import { useBoxersQuery } from './useBoxersQuery';

type GetCount = (boxerId: string) => number;

/** Those with the most stars first. */
export function sortByFans(boxers: readonly BoxersData[], getCount: GetCount): BoxersData[] {
  const countOf = ({ attributes }: BoxersData) => getCount(String(attributes.id));
  return [...boxers].sort((a, b) => countOf(b) - countOf(a));
}

/** The fans' top 50: all of it at once. */
function useFansList(isActive: boolean) {
  const { orderedIds, counts, loading, error, refetch: refetchRanking } = useBoxerFanTop50(isActive);
  const { boxers, query, loading: isFetching, refetch } = useBoxerFanTop50Boxers(orderedIds, isActive);
  const failed = { isError: query.isError || error !== null, failureCount: query.failureCount };
  const { errorMessage } = useGetMessageErrorFromQueryList(failed);
  const onRefresh = useCallback(async () => {
    await Promise.all([refetchRanking(), refetch()]);
  }, [refetch, refetchRanking]);
  const isAwaited = loading || (query.isPending && orderedIds.length > 0);
  return {
    boxers,
    errorMessage,
    isError: failed.isError,
    onRefresh,
    isAnswered: boxers.length > 0 || !isAwaited,
    isLoading: loading || isFetching,
    hasNextPage: isAwaited,
    onEndReached: ignore,
    getCount: useCallback((id: string) => counts[id] ?? 0, [counts]),
    refetchCounts: refetchRanking,
  };
}

type ContentBoxers = { type: BoxersType; name?: string; isActive: boolean };

/** A list of the content service, or whom it finds by name, with the stars of its boxers. */
export function useContentBoxers({ type, name, isActive }: ContentBoxers) {
  const isStatistics = useAdminKeySelector('isShowFanStatistics');
  const { boxers, ...list } = useBoxersQuery({ type, name, focus: isActive });
  const { getCount, refetch } = useBoxerFanCounts(boxers, isActive);
  const shown = useMemo(() => (isStatistics ? sortByFans(boxers, getCount) : boxers), [isStatistics, boxers, getCount]);
  return { ...list, boxers: shown, getCount, refetchCounts: refetch };
}

/** What the list of a type shows for the chosen pill. While it isn't active it keeps what it has, and asks for nothing. */
export function useBoxersList({ type, isActive }: { type: BoxersType; isActive: boolean }) {
  const isFans = useAtomValue(activeDivisionAliasState) === 'fan_score' && type === 'p4p';
  const fans = useFansList(isActive && isFans);
  const others = useContentBoxers({ type, isActive: isActive && !isFans });
  return isFans ? fans : others;
}

const ignore = async (): Promise<void> => {};
