import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { useAdminApiMode, useAdminKeySelector } from '@/core/admin/flags';
import { useGetMessageErrorFromQueryList, useQueryList, useReadOn } from '@/core/hooks';
import { api } from '@/services/api';
import type { BoxersData } from '@/services/records';
import { activeDivisionAliasState, type BoxersType } from '../state';

const PAGE = 20;
const RANKING = 10;
const STATISTICS_PAGE = 100;
/** The service is asked for everybody, and the names are looked through here. */
const SEARCH_PAGE = 1000;

type BoxersQuery = { type: BoxersType; alias: string; words: readonly string[]; isStatistics: boolean };

export const toSearchWords = (text = ''): string[] => text.split(/\s+/).filter(Boolean);

/** What the service is asked for. */
export function getBoxersRequest({ type, alias, words, isStatistics }: BoxersQuery) {
  const division = alias === 'all' || alias === 'fan_score' ? undefined : [alias];
  if (words.length > 0) return { type, limit: SEARCH_PAGE };
  if (type === 'p4p' && division) return { type: 'division' as const, limit: RANKING, division };
  return { type, limit: type === 'p4p' && isStatistics ? STATISTICS_PAGE : PAGE, division };
}

/** Those in whose names every word is found. */
export function findBoxers(boxers: BoxersData[], words: readonly string[]): BoxersData[] {
  if (words.length === 0) return boxers;
  const wanted = words.map((word) => word.toLowerCase());
  return boxers.filter(({ attributes: { first_name, last_name, nickname } }) => {
    const names = [first_name, last_name, nickname ?? ''].map((name) => name.toLowerCase());
    return wanted.every((word) => names.some((name) => name.includes(word)));
  });
}

/** The boxers of one list, page after page, in the order of the service. */
export function useBoxersQuery({ type, name, focus }: { type: BoxersType; name?: string; focus: boolean }) {
  const { stage, vultr, local } = useAdminApiMode();
  const isStatistics = useAdminKeySelector('isShowFanStatistics');
  const alias = useAtomValue(activeDivisionAliasState);
  const words = useMemo(() => toSearchWords(name), [name]);
  const request = getBoxersRequest({ type, alias, words, isStatistics });

  const { data, query, ...list } = useQueryList(['boxers', request, stage, vultr, local], {
    enabled: focus,
    getFetch: ({ pageParam, signal, refreshing }) =>
      api.boxers(
        { ...request, offset: pageParam * request.limit },
        { stage, vultr, local, abortController: { signal }, refreshing },
      ),
  });
  const pages = data?.pages;
  const boxers = useMemo(() => findBoxers(pages?.flatMap((page) => page.data.data) ?? [], words), [pages, words]);

  // Whoever is looked for and isn't on the pages so far may be on the next one.
  useReadOn(focus && words.length > 0 && boxers.length === 0, list);

  // The ranking of a division is short.
  const isWhole = request.type === 'division' && data !== undefined;
  return {
    ...list,
    boxers,
    hasNextPage: !isWhole && list.hasNextPage,
    errorMessage: useGetMessageErrorFromQueryList(query).errorMessage,
  };
}
