/*
 * Walks one device through visitors and accounts to see whose topic choices apply. Account topics
 * are kept for each account, while `boxing_tv` stays the same for everybody.
 */
import { setSession, type Session } from '@/platform/localServices/session';
import { getTopic, hasTopicPreference, noteAccount, topicSubscribeStorage } from '../topicsStorage';

const signIn = (uid: string, isAnonymous = false) => {
  setSession({ account: { uid, isAnonymous } } as Session);
  return noteAccount(isAnonymous ? null : uid);
};

test('replies and likes go with the account, and a visitor brings theirs along; other topics are the device’s', () => {
  signIn('guest', true);
  for (const topic of ['comment_replies', 'boxing_tv']) topicSubscribeStorage(topic, false);
  expect(signIn('mia')).toBe(true);
  expect([getTopic('comment_replies', true), getTopic('boxing_tv', true)]).toEqual([false, false]);

  signIn('another guest', true);
  expect(hasTopicPreference('comment_replies')).toBe(false);
  signIn('june');
  // Nothing is stored for june, so the fallback `true` shows, while the device's `boxing_tv` is
  // still off.
  expect([getTopic('comment_replies', true), getTopic('boxing_tv', true)]).toEqual([true, false]);
  // Coming back after june counts as a change of account; signing in again as the same one
  // doesn't.
  expect([signIn('mia'), signIn('mia')]).toEqual([true, false]);
  expect(getTopic('comment_replies', true)).toBe(false);
});
