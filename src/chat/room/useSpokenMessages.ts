/*
 * Follows the newest message of a list: an effect compares its time with a mark kept in a ref, and
 * announces what others wrote when it is later. The first known list only sets the mark.
 */
import { useEffect, useRef } from 'react';
import { useIsSeen } from '@/core/hooks';
import { announce } from '@/platform/announce';
import { isInvisibleMessage } from '@/services/talk/messages';
import { useAuthor } from '../useAuthor';
import type { RoomMessage } from './roomMessages';

/** Says what others write while somebody has the room open. */
export function useSpokenMessages(messages: RoomMessage[], isKnown: boolean, userId: string | null): void {
  const newest = messages.at(-1);
  const author = useAuthor(newest ?? { uid: '', as_brand: true });
  const isSeen = useIsSeen();
  /** When the last message was written that is known of. */
  const last = useRef<number>(undefined);
  useEffect(() => {
    if (!isKnown) return;
    const writtenAt = newest?.created_at ?? 0;
    const isNew = last.current !== undefined && writtenAt > last.current;
    // The mark stays where it is, so the effect tries again once the author is known.
    if (isNew && !author.isKnown) return;
    // Taking the newest message away must not lower the mark.
    last.current = Math.max(writtenAt, last.current ?? 0);
    if (!isNew || !newest || !isSeen || newest.uid === userId) return;
    if (!author.isBanned && !isInvisibleMessage(newest)) announce(`${author.name}: ${newest.message}`);
  }, [newest, author, isKnown, isSeen, userId]);
}
