import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useIsSeen, useLatest, useQueryItem, useRecordKey } from '@/core/hooks';
import { minute } from '@/core/times';
import { api } from '@/services/api';
import { useEventLive, useRenewal } from '@/services/lists';
import type { FightEvent } from '@/services/records';
import { keepTold } from '../results/keepTold';
import { useFightExtras } from './useFightExtras';

/** So long a bout may be over for who looks on without following the live results. */
const LIVE_AGE = 15 * minute;

/**
 * The whole event behind what `createFightParamsExtend` gives; none until it has loaded. While it is live, it is also
 * asked for anew now and then.
 */
export function useFight(asked: FightEvent) {
  const { stage, vultr, local } = useAdminApiMode();
  const loadExtras = useFightExtras();
  const { key, follow } = useRecordKey(asked);
  const queryKey = ['fight', key, stage, vultr, local];
  const queries = useQueryClient();
  const {
    data: fight,
    query,
    isLoading,
    isMissing,
    onRefresh,
    renew,
  } = useQueryItem(queryKey, {
    enabled: Boolean(key),
    async getFetch({ signal, refreshing }) {
      // A list has told which event it is: both are asked at once.
      if (asked.uuid) void loadExtras(asked);
      const event = await api.eventsId(key, { stage, vultr, local, abortController: { signal }, refreshing });
      // Its comments and its chat go by it, and maybe only a list has told it.
      event.uuid ||= asked.uuid;
      await loadExtras(event);
      return keepTold(event, queries.getQueryData<FightEvent>(queryKey));
    },
  });
  follow(fight);
  useRenewal({ data: fight, renew });
  const latest = useLatest({ renew });
  const { isEventNow } = useEventLive(fight ?? asked);
  const isWatched = useIsSeen() && isEventNow;
  useEffect(() => {
    if (!isWatched) return undefined;
    const timer = setInterval(() => void latest.renew(), LIVE_AGE);
    return () => clearInterval(timer);
  }, [isWatched, latest]);
  // The tries that follow a failed one go on unseen.
  const isFailing = query.failureCount > 0;
  // The next try, which may fail like the last, takes nothing away.
  const [failedKey, setFailedKey] = useState<typeof key>();
  if (isFailing && failedKey !== key) setFailedKey(key);
  return {
    key,
    fight,
    isLoading: isLoading && !isFailing,
    onRefresh,
    isMissing: !key || isMissing,
    hasFailed: failedKey === key,
  };
}
