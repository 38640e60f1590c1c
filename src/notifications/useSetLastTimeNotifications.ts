import { useSetAtom } from 'jotai';
import type { InboxScope } from './inbox/messagesStorage';
import { lastTimeNotificationsState } from './state';

/** For screens that show notifications: what came until the given moment is no longer new. */
export const useSetLastTimeNotifications = (scope: InboxScope): ((date: Date) => void) =>
  useSetAtom(lastTimeNotificationsState(scope));
