import { atom, useAtom } from 'jotai';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
import { useMysqlBoxerRatings } from '@/core/writeMode';
import { onSnapshot, type DocumentData } from '@/platform/documents';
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

/** The ranked boxers in the order of the ranking. */
export function useBoxerFanTop50Boxers(orderedIds: readonly string[], enabled = true) {
  const { stage, vultr, local } = useAdminApiMode();
  // Another order needs no other answer.
  const ids = useMemo(() => [...orderedIds].sort(), [orderedIds]);
  const { data, query, isLoading, onRefresh } = useQueryItem(['boxer-fan-top50', ids, stage, vultr, local], {
    enabled: enabled && ids.length > 0,
    // Nobody leaves the screen because somebody else comes in.
    keepPrevious: true,
    getFetch: ({ signal, refreshing }) =>
      api.boxerSummaries(ids, { stage, vultr, local, abortController: { signal }, refreshing }),
  });
  const boxers = useMemo(() => {
    const known = new Map(
      data?.flatMap((boxer) => [boxer.attributes.id, boxer.attributes.uuid].map((id) => [String(id), boxer] as const)),
    );
    return orderedIds.map((id) => known.get(id)).filter((boxer): boxer is BoxersData => boxer !== undefined);
  }, [data, orderedIds]);
  return { boxers, query, loading: isLoading, refetch: onRefresh };
}
