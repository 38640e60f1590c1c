import { auth } from '@/platform/auth';
import type { Topic } from '../topicsStorage';

/** These two go with the account; all others are the device's. */
export const ACCOUNT_TOPICS = ['comment_replies', 'comment_likes'] as const;

const MARK = '@';

/** Nobody's while a visitor has the phone. */
const currentAccount = (): string | undefined => {
  const user = auth().currentUser;
  return user && !user.isAnonymous ? user.uid : undefined;
};

/** The name under which a topic is kept: one that goes with the account has a place for each. */
export const toOwnTopic = (topic: Topic, account = currentAccount()): Topic =>
  account && ACCOUNT_TOPICS.some((one) => one === topic) ? topic + MARK + account : topic;

/** The name by which everybody else knows it. */
export const toCommonTopic = (own: Topic): Topic => own.split(MARK)[0]!;

/** Whether a kept topic is the device's, or goes with the account that has the phone now. */
export const isPresentTopic = (own: Topic): boolean => toOwnTopic(toCommonTopic(own)) === own;
