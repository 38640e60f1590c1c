/*
 * Turns the stored messages into the inbox and the list of posts, and hands both down through
 * NotificationsContext, together with the part of each that came since the person last looked at
 * it. The two lists have separate last times, so a look at one leaves the other's new entries
 * alone.
 */
import { useAtomValue } from 'jotai';
import { useMemo, type PropsWithChildren } from 'react';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useAppState, useConfigArray } from '@/core/hooks';
import { localNotifications } from '@/platform/localNotifications';
import { NotificationsContext } from '../NotificationsContext';
import { lastTimeNotificationsState } from '../state';
import { useSubscribes } from '../topics/useSubscribes';
import { getInbox, getLastTimeNotifications, getNewsNotifications } from './inboxLists';
import { useMessageNotification } from './useMessageNotification';

/** Who is back in the app needs no count on its icon. */
const clearBadge = {
  onChange(status: string) {
    if (status === 'active') void localNotifications.setBadgeCount(0);
  },
};

export function NotificationsProvider({ children }: PropsWithChildren) {
  const { messages } = useMessageNotification();
  const hiddenIds = useConfigArray('notifications_hide');
  const withNews = useAdminKeySelector('isShowNewsNotifications');
  const lastTime = useAtomValue(lastTimeNotificationsState(''));
  const lastTimeNews = useAtomValue(lastTimeNotificationsState('news'));
  useAppState(clearBadge);
  useSubscribes();

  // A hidden id disappears from the inbox but not from the posts below, which take no options.
  // With withNews on, a post is in both lists.
  const notifications = useMemo(() => getInbox(messages, { hiddenIds, withNews }), [messages, hiddenIds, withNews]);
  const newsNotifications = useMemo(() => getNewsNotifications(messages), [messages]);
  // Keeps one object until a list or a last time changes; a fresh one on each render would make
  // all readers of the context render again.
  const value = useMemo(
    () => ({
      notifications,
      notificationsNew: getLastTimeNotifications(notifications, lastTime),
      newsNotifications,
      newsNotificationsNew: getLastTimeNotifications(newsNotifications, lastTimeNews),
    }),
    [notifications, lastTime, newsNotifications, lastTimeNews],
  );
  return <NotificationsContext value={value}>{children}</NotificationsContext>;
}
