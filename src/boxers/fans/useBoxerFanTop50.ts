import type { QueryClient } from '@tanstack/react-query';
import { atom, useAtom } from 'jotai';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { apiModeSelector, useAdminApiMode, type ApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
import { assertAnswer, type FetchContext } from '@/core/hooks/queryFetch';
import { getConfigBoolean } from '@/core/remoteConfig/getters';
import { store } from '@/core/store';
import { useMysqlBoxerRatings } from '@/core/writeMode';
import { getDoc, onSnapshot, type DocumentData } from '@/platform/documents';
import { api } from '@/services/api';
import { getBoxerFanTop50Doc } from '@/services/paths';
import type { BoxersData } from '@/services/records';
import { fetchMysqlFanTop50, type FanTop } from '@/services/userData';

/** The last ranking that anybody was told of; a screen that opens later begins with it. */
const fanTop50State = atom(null as FanTop | null);

const NOBODY: FanTop = { orderedIds: [], counts: {} };

const toRanking = ({ orderedIds, counts }: DocumentData = {}): FanTop => ({
  orderedIds: Array.isArray(orderedIds) ? orderedIds.map(String) : [],
  counts: { ...(counts as FanTop['counts'] | undefined) },
});

/** The boxers with the most stars, first place first. It follows the ranking while `enabled`. */
export function useBoxerFanTop50(enabled = true) {
  const [ranking, setRanking] = useAtom(fanTop50State);
  const [error, setError] = useState<Error | null>(null);
  const isFromService = useMysqlBoxerRatings();
  const mode = useAdminApiMode();
  const [turn, setTurn] = useState(0);
  const refetch = useCallback(async () => setTurn((last) => last + 1), []);

  useEffect(() => {
    if (!enabled) return undefined;
    let isOutdated = false;
    let stopListening: (() => void) | undefined;
    const show = (next: FanTop) => {
      setRanking(next);
      setError(null);
    };
    const follow = async () => {
      const answer = isFromService ? await fetchMysqlFanTop50(mode) : null;
      if (isOutdated) return;
      if (answer) {
        show(answer);
        return;
      }
      stopListening = onSnapshot(
        getBoxerFanTop50Doc(),
        (snapshot) => {
          // Without a connection the device may know nothing of it yet.
          if (snapshot.exists() || !snapshot.metadata.fromCache) show(toRanking(snapshot.data()));
          else setError(new Error('No connection'));
        },
        setError,
      );
    };
    void follow();
    return () => {
      isOutdated = true;
      stopListening?.();
    };
  }, [enabled, isFromService, mode, setRanking, turn]);

  return { ...(ranking ?? NOBODY), loading: enabled && !ranking && !error, error, refetch };
}

function rankedBoxersQuery(orderedIds: readonly string[], mode: ApiMode) {
  // Another order needs no other answer.
  const ids = [...orderedIds].sort();
  return {
    queryKey: ['boxer-fan-top50', ids, mode.stage, mode.vultr, mode.local],
    getFetch: ({ signal, refreshing }: FetchContext) =>
      api.boxerSummaries(ids, { ...mode, abortController: { signal }, refreshing }),
  };
}

/** Has the ranking and its boxers at hand before anybody looks at them. */
export async function prefetchFanTop50(queries: QueryClient): Promise<void> {
  const mode = store.get(apiModeSelector);
  const answer = getConfigBoolean('mysql_read_boxer_ratings') ? await fetchMysqlFanTop50(mode) : null;
  const ranking = answer ?? toRanking((await getDoc(getBoxerFanTop50Doc())).data());
  store.set(fanTop50State, (known) => known ?? ranking);
  const { queryKey, getFetch } = rankedBoxersQuery(ranking.orderedIds, mode);
  if (ranking.orderedIds.length === 0) return;
  await queries.prefetchQuery({
    queryKey,
    queryFn: async ({ signal }) => assertAnswer(await getFetch({ signal, refreshing: false })),
  });
}

/** The ranked boxers in the order of the ranking. */
export function useBoxerFanTop50Boxers(orderedIds: readonly string[], enabled = true) {
  const mode = useAdminApiMode();
  const { queryKey, getFetch } = useMemo(() => rankedBoxersQuery(orderedIds, mode), [orderedIds, mode]);
  const { data, query, isLoading, onRefresh } = useQueryItem(queryKey, {
    enabled: enabled && orderedIds.length > 0,
    // Nobody leaves the screen because somebody else comes in.
    keepPrevious: true,
    getFetch,
  });
  const boxers = useMemo(() => {
    const known = new Map(
      data?.flatMap((boxer) => [boxer.attributes.id, boxer.attributes.uuid].map((id) => [String(id), boxer] as const)),
    );
    return orderedIds.map((id) => known.get(id)).filter((boxer): boxer is BoxersData => boxer !== undefined);
  }, [data, orderedIds]);
  return { boxers, query, loading: isLoading, refetch: onRefresh };
}
