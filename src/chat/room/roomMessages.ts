import type { Message } from '@/services/records';
import { byNewest } from '@/services/talk/messages';

/** A message that is shown in another room than its own. */
export type FeedMessage = Message & { docCollection: string; docIdCollection: string };

export type RoomMessage = Message & Partial<Pick<FeedMessage, 'docCollection' | 'docIdCollection'>>;

export const messageKey = ({ docIdCollection = '', id }: RoomMessage): string => `${docIdCollection}:${id}`;

/** Anybody can name a message as the original of an own one. Who has just sent both hasn't told of the copy yet. */
const isOriginal = ({ uid, generalMessageId }: Message, copy: Message): boolean =>
  uid === copy.uid && (generalMessageId ?? copy.id) === copy.id;

const originalKey = ({ source }: Message): string | undefined => source && `${source.idCollection}:${source.messageId}`;

/**
 * The room's messages with those of other rooms among them, oldest first; copies give way to what they copy. While the
 * room has older ones to load, nothing older than its oldest shows, so that they only ever come above what is there.
 */
export function mergeFeed(chat: readonly Message[], feed: readonly FeedMessage[], hasMore: boolean): RoomMessage[] {
  const oldest = (hasMore && chat.at(-1)?.created_at) || 0;
  const shown = feed.filter(({ created_at }) => created_at >= oldest);
  const originals = new Map<string | undefined, FeedMessage>(shown.map((message) => [messageKey(message), message]));
  const own = chat.filter((message) => {
    const original = originals.get(originalKey(message));
    return !original || !isOriginal(original, message);
  });
  const merged = shown.length ? [...own, ...shown].sort(byNewest) : own;
  return merged.reverse();
}

/** Where one of the room's messages shows: in a row of its own, or in that of the original which it gave way to. */
export function findRow(rows: readonly RoomMessage[], chat: readonly Message[], id: string): RoomMessage | undefined {
  const said = chat.find((message) => message.id === id);
  if (!said || rows.includes(said)) return said;
  return rows.find((row) => messageKey(row) === originalKey(said) && isOriginal(row, said));
}
