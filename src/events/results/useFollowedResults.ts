import { useIsSeen } from '@/core/hooks';
import { useTopic } from '@/notifications/useTopic';
import { useEventLive } from '@/services/lists';
import type { FightEvent } from '@/services/records';
import { useLiveResultsPolling } from './useLiveResultsPolling';

export type FollowedEvent = Pick<FightEvent, 'id' | 'title' | 'start_at' | 'finish_at' | 'event_results'>;

/** Who follows live results gets them on the screen in front. */
export function useFollowedResults({ id, title, start_at, finish_at, event_results }: FollowedEvent) {
  const { isEventNow } = useEventLive({ start_at, finish_at });
  const [isFollowing, setFollowing] = useTopic('live_results');
  const subscribed = isFollowing && Boolean(id) && isEventNow;
  const pollingActive = useIsSeen() && subscribed;
  const { secondsUntilNextPoll } = useLiveResultsPolling({
    eventId: id,
    subscribed,
    pollingActive,
    fightTitle: title,
    startAt: start_at,
    currentMarkdown: event_results,
  });
  return { isEventNow, isFollowing, setFollowing, secondsUntilNextPoll };
}

/** The same for a page without the countdown, which would draw all of it four times a second. */
export function FollowedResults({ event }: { event: FollowedEvent }): null {
  useFollowedResults(event);
  return null;
}
