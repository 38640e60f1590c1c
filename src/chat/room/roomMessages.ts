import type { Message } from '@/services/records';
import { byNewest } from '../messages/messageList';

/** A message that is shown in another room than its own. */
export type FeedMessage = Message & { docCollection: string; docIdCollection: string };

export type RoomMessage = Message & Partial<Pick<FeedMessage, 'docCollection' | 'docIdCollection'>>;

export const messageKey = ({ docIdCollection = '', id }: RoomMessage): string => `${docIdCollection}:${id}`;

/** The room's messages with those of other rooms among them, oldest first; copies give way to what they copy. */
export function mergeFeed(chat: readonly Message[], feed: readonly FeedMessage[]): RoomMessage[] {
  const inFeed = new Set(feed.map(messageKey));
  const own = chat.filter(({ source }) => !source || !inFeed.has(`${source.idCollection}:${source.messageId}`));
  const merged = feed.length ? [...own, ...feed].sort(byNewest) : own;
  return merged.reverse();
}
