/*
 * Finds how many comments a list has and puts the number into the atom that its views share. Where
 * the write mode has the service read, that is asked first, and the documents are counted if it
 * leaves the number open. Each counter keeps its own pace and its own refusal, while the set of
 * running document counts is common to all.
 */
import { store } from '@/core/store';
import { answerPatience, minute } from '@/core/times';
import { getWriteMode, shouldReadMysql, type WriteMode } from '@/core/writeMode';
import { isDenied } from '@/services/isDenied';
import { getCommentsBelowDocs, getCommentsPath } from '@/services/paths';
import type { CommentCollection } from '@/services/records';
import { commentsApiTarget } from '@/services/talk/comments';
import { countRemarks } from '@/services/talk/countRemarks';
import { answerBeside, countComments, recordFailureThrottled } from '@/services/userData';
import { getCommentsCountAtom } from '../state';
import { gather } from './gather';

export type CommentsList = { collection: CommentCollection; idCollection: string };

/** The lists whose documents are being counted, for whomever. */
const counting = new Set<string>();

/** Nothing when the service can't tell. */
async function countInService({ collection, idCollection }: CommentsList, mode: WriteMode): Promise<number | null> {
  const target = commentsApiTarget({ collection, idCollection, parents: [] });
  if (!target) return null;
  try {
    return await answerBeside(mode, (signal) => countComments(target.target_type, target.target_id, signal));
  } catch (error) {
    recordFailureThrottled('comments:count', error);
    return null;
  }
}

/** Counts for one view, which asks once a minute at most unless told to `forget`; fails when nobody can tell. */
export function createCommentsCounter(onLoading: (isLoading: boolean) => void) {
  let isRunning = false;
  // The first count is due at once: now minus -Infinity is more than a minute.
  let counted = -Infinity;
  let denied: string | undefined;

  async function ask(list: CommentsList): Promise<number | null> {
    const mode = getWriteMode('comments');
    if (shouldReadMysql(mode)) {
      // A zero ends it only in mode 'mysql'; otherwise both zero and null lead on to the
      // documents.
      const count = await countInService(list, mode);
      // The service may lack comments that the documents have.
      if (count || mode === 'mysql') return count;
    }
    const key = getCommentsPath(list);
    // A second counter gets null here, so its count fails and can be tried again.
    if (counting.has(key)) return null;
    counting.add(key);
    try {
      return await countRemarks(getCommentsBelowDocs(list));
    } catch (error) {
      if (isDenied(error)) denied = key;
      return null;
    } finally {
      counting.delete(key);
    }
  }

  async function count(list: CommentsList): Promise<void> {
    const isTopLevel = list.collection === 'comments' || list.collection === 'newsComments';
    // The minute runs from the last number found: 40 seconds after it nothing is asked, but after
    // a failure the next call asks at once.
    if (!isTopLevel || isRunning || denied === getCommentsPath(list) || Date.now() - counted < minute) return;
    const countAtom = getCommentsCountAtom(list);
    const before = store.get(countAtom);
    isRunning = true;
    onLoading(true);
    await gather();
    // The loading sign goes out after this time though the question goes on; isRunning still keeps
    // a second one away.
    const timer = setTimeout(onLoading, answerPatience, false);
    const found = await ask(list).catch(() => null);
    clearTimeout(timer);
    isRunning = false;
    onLoading(false);
    if (found === null) {
      // A refusal ends quietly, since asking again would be refused too.
      if (denied === getCommentsPath(list)) return;
      throw new Error('No count');
    }
    counted = Date.now();
    // A comment that was sent meanwhile counts already.
    if (store.get(countAtom) === before) store.set(countAtom, { count: found });
  }

  return { count, forget: () => void (counted = -Infinity) };
}
