import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { logError } from '@/core/crashLog';
import { useNotificationPermissions } from '@/core/hooks/useNotificationPermissions';
import { countEntryState } from '@/core/shared/appAtoms';
import { accountIdSelect, userAuthDocIdSelect } from '@/core/shared/authState';
import { keepTrying } from '@/core/waiting';
import { pushService } from '@/services/watched';
import { topicAsShown } from '../subscribeToTopic';
import { getWantedTopics, noteAccount } from '../topicsStorage';
import { keepTopic } from '../useTopic';
import { ACCOUNT_TOPICS } from './accountTopics';
import { keepTopics } from './upkeep';

const LAUNCHES_BETWEEN_REVIEWS = 5;

/** The upkeep of the push topics: at every start, and as soon as the permission is there or the push service is back. */
export function useSubscribes(): void {
  const launches = useAtomValue(countEntryState);
  const { access } = useNotificationPermissions();
  const account = useAtomValue(accountIdSelect);
  // The start comes before it is known who has the phone.
  const isKnown = useAtomValue(userAuthDocIdSelect) !== null;

  useEffect(() => {
    if (launches > 0 && launches % LAUNCHES_BETWEEN_REVIEWS === 0) void keepTopic('reviews', true);
  }, [launches]);

  useEffect(() => {
    if (isKnown && noteAccount(account)) for (const topic of ACCOUNT_TOPICS) void topicAsShown.keep({ topic });
  }, [isKnown, account]);

  useEffect(() => {
    return keepTrying(pushService, async () => {
      await keepTopics().catch(logError);
      if (getWantedTopics(true).length + getWantedTopics(false).length) throw new Error('Not all are confirmed');
    });
  }, [access, account]);
}
