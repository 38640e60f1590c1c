import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { logError } from '@/core/crashLog';
import { useNotificationPermissions } from '@/core/hooks/useNotificationPermissions';
import { countEntryState } from '@/core/shared/appAtoms';
import { keepTrying } from '@/core/waiting';
import { pushService } from '@/services/watched';
import { getWantedTopics } from '../topicsStorage';
import { keepTopic } from '../useTopic';
import { keepTopics } from './upkeep';

const LAUNCHES_BETWEEN_REVIEWS = 5;

/** The upkeep of the push topics: at every start, and as soon as the permission is there or the push service is back. */
export function useSubscribes(): void {
  const launches = useAtomValue(countEntryState);
  const { access } = useNotificationPermissions();

  useEffect(() => {
    if (launches > 0 && launches % LAUNCHES_BETWEEN_REVIEWS === 0) void keepTopic('reviews', true);
  }, [launches]);

  useEffect(() => {
    return keepTrying(pushService, async () => {
      await keepTopics().catch(logError);
      if (getWantedTopics(true).length + getWantedTopics(false).length) throw new Error('Not all are confirmed');
    });
  }, [access]);
}
