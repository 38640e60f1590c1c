import type { Message } from '@/services/records';
import type { Author } from '../useAuthor';

/** The newest that are to be shown, oldest first; nothing when that hangs on an author who isn't known yet. */
export function choosePreview(pool: readonly Message[], authors: readonly Author[], count: number) {
  const chosen: Message[] = [];
  for (const [index, message] of pool.entries()) {
    if (chosen.length === count) break;
    if (!authors[index]?.isKnown) return { chosen: chosen.reverse(), isComplete: false };
    if (!authors[index].isBanned) chosen.push(message);
  }
  return { chosen: chosen.reverse(), isComplete: true };
}
