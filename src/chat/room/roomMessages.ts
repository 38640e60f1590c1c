import type { Message } from '@/services/records';
import { byNewest } from '@/services/talk/messages';

/** A message that is shown in another room than its own. */
export type FeedMessage = Message & { docCollection: string; docIdCollection: string };

export type RoomMessage = Message & Partial<Pick<FeedMessage, 'docCollection' | 'docIdCollection'>>;

export const messageKey = ({ docIdCollection = '', id }: RoomMessage): string => `${docIdCollection}:${id}`;

/**
 * The room's messages with those of other rooms among them, oldest first; copies give way to what they copy. While the
 * room has older ones to load, nothing older than its oldest shows, so that they only ever come above what is there.
 */
export function mergeFeed(chat: readonly Message[], feed: readonly FeedMessage[], hasMore: boolean): RoomMessage[] {
  const oldest = (hasMore && chat.at(-1)?.created_at) || 0;
  const shown = feed.filter(({ created_at }) => created_at >= oldest);
  const inFeed = new Set(shown.map(messageKey));
  const own = chat.filter(({ source }) => !source || !inFeed.has(`${source.idCollection}:${source.messageId}`));
  const merged = shown.length ? [...own, ...shown].sort(byNewest) : own;
  return merged.reverse();
}
