import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { logError } from '@/core/crashLog';
import { useNotificationPermissions } from '@/core/hooks/useNotificationPermissions';
import { useShowPerformanceComponent } from '@/core/hooks/useShowPerformanceComponent';
import { appReadyState, countEntryState } from '@/core/shared/appAtoms';
import { keepTopic } from '../useTopic';
import { keepTopics } from './upkeep';

const LAUNCHES_BETWEEN_REVIEWS = 5;
/** So many frames the first screen comes before the upkeep. */
const HEAD_START = 30;

/** The upkeep of the push topics, at every start and as soon as the permission is there. */
export function useSubscribes(): void {
  const launches = useAtomValue(countEntryState);
  const { access } = useNotificationPermissions();
  const isReady = useAtomValue(appReadyState);
  const { show: isDue } = useShowPerformanceComponent({ loading: !isReady, interactions: HEAD_START });

  useEffect(() => {
    if (launches > 0 && launches % LAUNCHES_BETWEEN_REVIEWS === 0) void keepTopic('reviews', true);
  }, [launches]);

  useEffect(() => {
    if (isDue) keepTopics().catch(logError);
  }, [access, isDue]);
}
