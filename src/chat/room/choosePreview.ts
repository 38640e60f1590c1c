import type { Message } from '@/services/records';
import type { Author } from '../useAuthor';

/**
 * The newest that are to be shown, oldest first; incomplete when that hangs on an author who isn't known yet. Only
 * administrators have messages of banned people in their lists, and see none here.
 */
export function choosePreview(messages: readonly Message[], authorOf: (message: Message) => Author, count: number) {
  const chosen: Message[] = [];
  for (const message of messages) {
    if (chosen.length === count) break;
    const { isKnown, isBanned } = authorOf(message);
    if (!isKnown) return { chosen: chosen.reverse(), isComplete: false };
    if (!isBanned) chosen.push(message);
  }
  return { chosen: chosen.reverse(), isComplete: true };
}
