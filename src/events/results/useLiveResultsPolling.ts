import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useLatest } from '@/core/hooks';
import { persistedStore } from '@/core/persisted';
import { second } from '@/core/times';
import { api } from '@/services/api';
import type { FightEvent } from '@/services/records';
import { keepTold } from './keepTold';
import { showLiveResultsUpdateNotification } from './liveResultsNotification';
import { pollResults, pollStorageKey } from './pollResults';

type LiveResultsPolling = {
  eventId?: number;
  /** The person follows the results of this event, and it is live. */
  subscribed: boolean;
  /** The event's page or its results are in front, too. */
  pollingActive: boolean;
  fightTitle: string;
  startAt: number;
  currentMarkdown?: string | null;
};

const countTo = (at: number | null) => ({ at, now: Date.now() });

/** The whole seconds until a moment; none without one. */
function useSecondsUntil(at: number | null): number | null {
  const [shown, setShown] = useState(() => countTo(at));
  // Another moment is counted from now on, not from the last look at the clock.
  if (shown.at !== at) setShown(countTo(at));
  useEffect(() => {
    if (at === null) return undefined;
    const timer = setInterval(() => setShown(countTo(at)), second / 4);
    return () => clearInterval(timer);
  }, [at]);
  return at === null ? null : Math.max(0, Math.ceil((at - shown.now) / second));
}

/** Keeps a live event fresh for its page and its results while one is in front, and tells of new results. */
export function useLiveResultsPolling({ eventId, subscribed, pollingActive, ...shown }: LiveResultsPolling): {
  secondsUntilNextPoll: number | null;
} {
  const mode = useAdminApiMode();
  const queries = useQueryClient();
  const latest = useLatest(shown);
  const [nextPollAt, setNextPollAt] = useState<number | null>(null);

  useEffect(() => {
    if (!subscribed && eventId) persistedStore.delete(pollStorageKey(eventId, mode));
  }, [subscribed, eventId, mode]);

  useEffect(() => {
    if (!pollingActive || !eventId) return undefined;
    let known = latest.currentMarkdown?.trim() ?? '';
    const abortController = new AbortController();
    const poll = async (isEnded: () => boolean) => {
      const event = await api.eventsId(eventId, { ...mode, refreshing: true, abortController });
      if (isEnded()) return;
      queries.setQueriesData<FightEvent>({ queryKey: ['fight'] }, (shownEvent) =>
        shownEvent?.id === eventId ? keepTold(event, shownEvent) : shownEvent,
      );
      const results = event.event_results?.trim();
      if (!results || results === known) return;
      known = results;
      showLiveResultsUpdateNotification(latest.fightTitle, results, eventId).catch(() => {});
    };
    const end = pollResults({
      key: pollStorageKey(eventId, mode),
      startAt: latest.startAt,
      poll,
      onArm: setNextPollAt,
    });
    return () => {
      end();
      abortController.abort();
      setNextPollAt(null);
    };
  }, [pollingActive, eventId, mode, latest, queries]);

  return { secondsUntilNextPoll: useSecondsUntil(nextPollAt) };
}
