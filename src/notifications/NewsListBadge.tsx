import { useContext, type ComponentProps } from 'react';
import { Badge } from '@/components/Badge';
import { testID } from '@/theme';
import { NotificationsContext } from './NotificationsContext';

type BadgeProps = Omit<ComponentProps<typeof Badge>, 'text'>;

const toText = (count: number): string => (count > 0 ? String(count) : '');

/** How many posts came by notification since the person last looked at the feed. */
export function NewsListBadge(props: BadgeProps) {
  const text = toText(useContext(NotificationsContext).newsNotificationsNew.length);
  return <Badge {...testID('news_badge', text)} {...props} text={text} />;
}

/** How many notifications the inbox holds that the person hasn't seen. */
export function NotificationsBadge(props: BadgeProps) {
  const text = toText(useContext(NotificationsContext).notificationsNew.length);
  return <Badge {...testID('notifications_badge', text)} {...props} text={text} />;
}
