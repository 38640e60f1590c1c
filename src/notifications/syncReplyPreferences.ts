import * as v from 'valibot';
import { setDoc } from '@/platform/documents';
import { getUserPrivateDoc } from '@/services/paths';
import { getIdentifiedUser, outgoing, writeUserData, writtenOrKept } from '@/services/userData';
import { getTopicDefault } from './topics/settings';
import { getTopic, type Topic } from './topicsStorage';

const isOn = (topic: Topic): boolean => getTopic(topic, getTopicDefault(topic));

export const replyPreferences = outgoing('reply preferences', {
  label: 'devices_prefs:firebase',
  params: v.object({}),
  subjectOf: () => 'reply preferences',
  join: (_earlier, later) => later,
  async send() {
    const notificationPreferences = { comment_replies: isOn('comment_replies'), comment_likes: isOn('comment_likes') };
    const account = getUserPrivateDoc({ docId: getIdentifiedUser()!.uid });
    await writtenOrKept(setDoc(account, { notificationPreferences }, { merge: true }));
  },
});

/**
 * Notes with the account whether replies and likes are wanted, where those read it who send them: once `change` has
 * ended, also when the app is closed before that.
 */
export const syncReplyPreferences = (change: Promise<unknown>) =>
  writeUserData('devices_prefs', { toFirebase: () => void replyPreferences.keep({}, change) });
