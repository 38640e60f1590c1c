import { useFocusEffect } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { useCallback, useState } from 'react';
import { serviceNow } from '@/core/serviceTime';
import { lastTimeNotificationsState } from '../state';
import { useSetLastTimeNotifications } from '../useSetLastTimeNotifications';

/** Takes note that the inbox is seen; gives since when things are new to this visit, also after a look at one of them. */
export function useInboxVisit(): number {
  const lastTime = useAtomValue(lastTimeNotificationsState(''));
  const setLastTime = useSetLastTimeNotifications('');
  const [since] = useState(() => lastTime.getTime() || serviceNow());
  useFocusEffect(useCallback(() => setLastTime(new Date(serviceNow())), [setLastTime]));
  return since;
}
