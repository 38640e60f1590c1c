/*
 * Reads comments from two stores and turns both into the app's own `Comment`. The service is asked
 * for one page at a time and answers once, while `createDocuments` keeps a listener on the first
 * documents of a query and reports through `onChange` whenever they change. A failure never throws
 * to the caller: it becomes null for the service and `onChange(false)` for the documents.
 */
import { limit, onSnapshot, query, type Query } from '@/platform/documents';
import {
  getCommentsCompactDocs,
  getCommentsDocs,
  getCommentsMostPopularDocs,
  getCommentsMyOrderDocs,
} from '@/services/paths';
import type { Comment, CommentsTarget } from '@/services/records';
import { commentFromDocument, commentFromDto, isComment, type CommentsApiTarget } from '@/services/talk/comments';
import { keepKnown } from '@/services/talk/keepKnown';
import { listComments, recordFailureThrottled } from '@/services/userData';
import type { CommentsListId } from '../state';
import type { CommentsPage } from './commentsPages';

/** Null when the service gives no answer. */
export async function readServicePage(
  list: CommentsListId,
  target: CommentsApiTarget,
  cursor: string | null,
  size: number,
): Promise<CommentsPage | null> {
  try {
    const answer = await listComments({ ...target, cursor, limit: size, sort: 'newest' });
    if (!answer) return null;
    const { has_more, next_cursor } = answer.pagination;
    // What doesn't convert to a comment is dropped, so a page can be shorter than `size` though
    // more follow. Whether the list goes on is therefore told by the cursor, not by the length.
    const comments = answer.data.map((dto) => commentFromDto(dto, list)).filter(isComment);
    return { comments, cursor: has_more && next_cursor ? next_cursor : null };
  } catch (error) {
    recordFailureThrottled('comments:list', error);
    return null;
  }
}

/** Where the documents of a list lie. */
export const documentPlace = ({
  collection,
  idCollection,
  documentCollection = idCollection,
}: Omit<CommentsTarget, 'parents'>) => ({ collection, idCollection: documentCollection });

function documentsQuery(list: CommentsListId): Query {
  const place = documentPlace(list);
  switch (list.order) {
    case 'most_recent_compact':
      return getCommentsCompactDocs(place);
    case 'most_popular':
      return getCommentsMostPopularDocs(place);
    case 'my':
      return getCommentsMyOrderDocs({ ...place, uid: list.uid ?? '' });
    default:
      return getCommentsDocs(place);
  }
}

/** The first documents of a list, as they are at any moment. */
export function createDocuments(list: CommentsListId, onChange: (isAnswered: boolean) => void) {
  let known: Comment[] = [];
  let hasMore = false;
  let size = 0;
  let stop: (() => void) | undefined;

  function close(): void {
    stop?.();
    stop = undefined;
  }

  return {
    comments: (): readonly Comment[] => known,
    hasMore: (): boolean => hasMore,
    close,
    open(wanted: number): void {
      // A running listener that is wide enough stays: after `open(20)`, `open(10)` does nothing
      // and `open(30)` replaces it. `known` outlives the change, so the list isn't empty
      // meanwhile.
      if (stop && wanted <= size) return;
      close();
      size = wanted;
      // One document more than wanted is asked for, only to learn whether there are more: with 20
      // wanted, a 21st sets `hasMore` and is cut off below.
      stop = onSnapshot(
        query(documentsQuery(list), limit(wanted + 1)),
        ({ docs, metadata }) => {
          // The device may remember nothing of a list that has comments.
          const isAnswered = docs.length > 0 || !metadata.fromCache;
          // An empty result from the cache leaves `known` and `hasMore` as they were, and is
          // reported as no answer.
          if (isAnswered) {
            const read = docs
              .slice(0, wanted)
              .map((document) => commentFromDocument(document.id, document.data(), list));
            known = keepKnown(known, read.filter(isComment));
            hasMore = docs.length > wanted;
          }
          onChange(isAnswered);
        },
        () => {
          // It is over for good; the next look begins another one.
          stop = undefined;
          onChange(false);
        },
      );
    },
  };
}
