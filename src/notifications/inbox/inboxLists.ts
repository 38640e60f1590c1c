import { serviceNow } from '@/core/serviceTime';
import { IsNotificationNews, notificationBaseToNotificationInfo } from '../records/conversions';
import type { NotificationBase, NotificationInfo } from '../records/types';

const toInfos = (messages: NotificationBase[]): NotificationInfo[] =>
  messages.map(notificationBaseToNotificationInfo).sort((a, b) => b.receivingTime - a.receivingTime);

/** What came after the person last looked; somebody who never did finds nothing new. */
export function getLastTimeNotifications(items: NotificationInfo[], lastTime?: Date): NotificationInfo[] {
  const since = lastTime?.getTime();
  // One that came in this very millisecond is new, too: nothing may draw the list again for long.
  const now = serviceNow();
  return since ? items.filter(({ receivingTime }) => since < receivingTime && receivingTime <= now) : [];
}

type InboxOptions = { hiddenIds: readonly unknown[]; withNews: boolean };

/** The entries of the inbox: posts have their own tab, and the service may hide what was sent by mistake. */
export const getInbox = (messages: NotificationBase[], { hiddenIds, withNews }: InboxOptions): NotificationInfo[] =>
  toInfos(messages.filter(({ data }) => (withNews || !IsNotificationNews(data)) && !hiddenIds.includes(data.id)));

export const getNewsNotifications = (messages: NotificationBase[]): NotificationInfo[] =>
  toInfos(messages.filter(({ data }) => IsNotificationNews(data)));
