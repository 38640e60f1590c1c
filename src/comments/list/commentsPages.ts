import type { Comment } from '@/services/records';
import { keepKnown } from '@/services/talk/keepKnown';

export type CommentsPage = {
  /** Newest first, hidden ones too. */
  comments: Comment[];
  /** Where the next page begins; null after the last one. */
  cursor: string | null;
};

/** A place in the list: what follows is older than `before`. */
type Place = { cursor: string; before: number };

/** The service gives no more at once. */
export const LONGEST_PAGE = 50;
/** So many pages that came between two looks are loaded; after more the list begins anew. */
const MOST_MISSED_PAGES = 6;

const oldestOf = (comments: readonly Comment[]): number =>
  comments.reduce((oldest, { created_at }) => Math.min(oldest, created_at), Infinity);

/** Takes a page of what is older than `before`: what it should hold and doesn't is gone. */
function takePage(known: readonly Comment[], { comments, cursor }: CommentsPage, before = Infinity): Comment[] {
  const end = cursor === null ? -Infinity : oldestOf(comments);
  const ids = new Set(comments.map(({ id }) => id));
  const others = known.filter(({ id, created_at }) => !ids.has(id) && (created_at >= before || created_at <= end));
  return [...keepKnown(known, comments), ...others];
}

/** A list that is read page by page and looked at again and again. `readPage` gives null when there is no answer. */
export function createPages(readPage: (cursor: string | null, size: number) => Promise<CommentsPage | null>) {
  let known: Comment[] = [];
  /** Where the list goes on after the oldest known comment. */
  let older: string | null = null;
  /** How far down was looked again. */
  let checked: Place | undefined;
  let isOld = false;

  const reaches = ({ comments, cursor }: CommentsPage) =>
    cursor === null || known.some(({ created_at }) => created_at >= oldestOf(comments));

  /** Goes on behind a page that was taken: with what is known there, or where the page ends. */
  function goOn({ comments, cursor }: CommentsPage): Place | undefined {
    const before = oldestOf(comments);
    if (cursor !== null && known.some(({ created_at }) => created_at < before)) return { cursor, before };
    older = cursor;
    return undefined;
  }

  return {
    comments: (): readonly Comment[] => known,
    hasMore: (): boolean => older !== null,
    /** Nobody looks any more: the next look begins anew. */
    leave(): void {
      isOld = true;
    },

    /** Takes the newest comments, `size` at least, with all that came since the last look. */
    async refresh(size: number): Promise<boolean> {
      const isContinued = !isOld && known.length > 0;
      const wanted = Math.max(size, isContinued ? known.length : 0);
      let page = await readPage(null, Math.min(wanted, LONGEST_PAGE));
      for (let missed = 0; page && isContinued && missed < MOST_MISSED_PAGES && !reaches(page); missed += 1) {
        // Each page tells where the next one begins.
        const next: CommentsPage | null = await readPage(page.cursor, LONGEST_PAGE);
        page = next && { comments: [...page.comments, ...next.comments], cursor: next.cursor };
      }
      if (!page) return false;
      known = isContinued && reaches(page) ? takePage(known, page) : keepKnown(known, page.comments);
      const rest = goOn(page);
      checked = rest && isContinued ? (checked ?? rest) : rest;
      isOld = false;
      return true;
    },

    /** Whether there are comments that `refresh` doesn't reach. */
    hasRest: (): boolean => checked !== undefined,
    /** Looks again at a page of them: some may have been hidden. */
    async checkRest(): Promise<void> {
      const page = checked && (await readPage(checked.cursor, LONGEST_PAGE));
      if (!page) return;
      known = takePage(known, page, checked?.before);
      checked = goOn(page);
    },

    async loadOlder(count: number): Promise<void> {
      const page = older === null ? null : await readPage(older, Math.min(count, LONGEST_PAGE));
      if (!page) return;
      known = takePage(known, page, oldestOf(known));
      older = page.cursor;
    },
  };
}
