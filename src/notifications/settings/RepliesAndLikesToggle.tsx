/*
 * Shows replies and likes as one row and switches both topics together. The row counts as on while
 * either topic is on, in what it draws as well as in what it reports after a change.
 */
import { analytics } from '@/core/analytics';
import { useTranslate } from '@/core/shared/text';
import { syncReplyPreferences } from '../syncReplyPreferences';
import { useTopic } from '../useTopic';
import { NotificationSetting } from './NotificationSetting';

/** Replies and likes to the person's comments. */
export function RepliesAndLikesToggle() {
  const t = useTranslate();
  const [isReplies, setReplies] = useTopic('comment_replies');
  const [isLikes, setLikes] = useTopic('comment_likes');

  const change = async (next: boolean) => {
    const changing = Promise.all([setReplies(next), setLikes(next)]);
    // Started before the await below, so that the account's note is kept even if the topics never
    // finish changing.
    void syncReplyPreferences(changing);
    // If likes are switched on but replies are refused, `[false, true]` gives true and the switch
    // stays on.
    const active = (await changing).includes(true);
    analytics.log('settings_notification_subscription', { active, topic: 'comment_replies' });
    return active;
  };
  return (
    <NotificationSetting
      testId="settings_notifications_replies_likes"
      title={t('notifications.settings.repliesAndLikes')}
      description={t('notifications.settings.repliesAndLikes.description')}
      active={isReplies || isLikes}
      onChange={change}
    />
  );
}
