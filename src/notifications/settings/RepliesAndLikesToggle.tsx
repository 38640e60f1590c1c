import { useAtomValue } from 'jotai';
import { analytics } from '@/core/analytics';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { useTranslate } from '@/core/shared/text';
import { setDoc } from '@/platform/documents';
import { getUserPrivateDoc } from '@/services/paths';
import { writeUserData } from '@/services/userData';
import { useTopic } from '../useTopic';
import { NotificationSetting } from './NotificationSetting';

/** Replies and likes to the person's comments; whoever sends them reads the choice in the account, too. */
export function RepliesAndLikesToggle() {
  const t = useTranslate();
  const docId = useAtomValue(userAuthDocIdSelect);
  const [isReplies, setReplies] = useTopic('comment_replies');
  const [isLikes, setLikes] = useTopic('comment_likes');

  const change = async (next: boolean) => {
    const notificationPreferences = { comment_replies: await setReplies(next), comment_likes: await setLikes(next) };
    if (docId) {
      await writeUserData('devices_prefs', {
        toFirebase: () => setDoc(getUserPrivateDoc({ docId }), { notificationPreferences }, { merge: true }),
      });
    }
    const active = notificationPreferences.comment_replies || notificationPreferences.comment_likes;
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
