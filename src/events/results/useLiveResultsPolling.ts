import { useEffect, useRef, useState } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useLatest } from '@/core/hooks';
import { persistedStore } from '@/core/persisted';
import { second } from '@/core/times';
import { api } from '@/services/api';
import { showLiveResultsUpdateNotification } from './liveResultsNotification';
import { pollResults, pollStorageKey } from './pollResults';

type LiveResultsPolling = {
  eventId?: number;
  /** The person follows the results of this event, and it is live. */
  subscribed: boolean;
  /** The results are in front, too. */
  pollingActive: boolean;
  fightTitle: string;
  currentMarkdown?: string;
  onMarkdownChange: (results: string) => void;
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

/** Keeps the results of a live event fresh while they are in front, and tells of what is new in them. */
export function useLiveResultsPolling({ eventId, subscribed, pollingActive, ...shown }: LiveResultsPolling): {
  secondsUntilNextPoll: number | null;
} {
  const mode = useAdminApiMode();
  const latest = useLatest(shown);
  const known = useRef<string>(undefined);
  const [nextPollAt, setNextPollAt] = useState<number | null>(null);

  useEffect(() => {
    if (subscribed) return;
    known.current = undefined;
    if (eventId) persistedStore.delete(pollStorageKey(eventId, mode));
  }, [subscribed, eventId, mode]);

  useEffect(() => {
    if (!pollingActive || !eventId) return undefined;
    known.current ??= latest.currentMarkdown?.trim() ?? '';
    const abortController = new AbortController();
    const poll = async (isEnded: () => boolean) => {
      const { event_results: results } = await api.eventsId(eventId, { ...mode, refreshing: true, abortController });
      const text = results?.trim();
      if (isEnded() || !results || !text || text === known.current) return;
      known.current = text;
      latest.onMarkdownChange(results);
      showLiveResultsUpdateNotification(latest.fightTitle, results, eventId).catch(() => {});
    };
    const end = pollResults({ key: pollStorageKey(eventId, mode), poll, onArm: setNextPollAt });
    return () => {
      end();
      abortController.abort();
      setNextPollAt(null);
    };
  }, [pollingActive, eventId, mode, latest]);

  return { secondsUntilNextPoll: useSecondsUntil(nextPollAt) };
}
