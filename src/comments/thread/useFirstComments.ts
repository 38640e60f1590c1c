import { atom, useAtomValue } from 'jotai';
import { useEffect, useMemo } from 'react';
import { authorState } from '@/chat/useAuthor';
import { useAdminKeySelector } from '@/core/admin/flags';
import type { Comment } from '@/services/records';
import type { useComments } from './useComments';
import { useJustWritten } from './useJustWritten';

type Choice = {
  first: Comment[];
  /** There are others. */
  isMore: boolean;
};

/** The first `count` comments but for those to be left out, and whatever else was just written. */
export function chooseComments(
  comments: readonly Comment[],
  count: number,
  isLeftOut: (comment: Comment) => boolean,
  isJustWritten: (comment: Comment) => boolean,
): Choice {
  const first: Comment[] = [];
  let taken = 0;
  let isMore = false;
  for (const comment of comments) {
    const isTaken = taken < count && !isLeftOut(comment);
    if (isTaken || isJustWritten(comment)) first.push(comment);
    else if (taken === count && !isMore) isMore = !isLeftOut(comment);
    taken += Number(isTaken);
  }
  return { first, isMore };
}

type List = Pick<ReturnType<typeof useComments>, 'comments' | 'hasMore' | 'onNext'>;

/**
 * What a short list shows, and whether there is more: a list of `count + 1` tells at once. The comments of banned people
 * take no place in it, but for administrators.
 */
export function useFirstComments({ comments, hasMore, onNext }: List, count: number): Choice {
  const isAdmin = useAdminKeySelector('isAdmin');
  const isJustWritten = useJustWritten();
  const choice = useMemo(
    () =>
      atom((get) =>
        chooseComments(comments, count, (comment) => !isAdmin && get(authorState(comment)).isBanned, isJustWritten),
      ),
    [comments, count, isAdmin, isJustWritten],
  );
  const { first, isMore } = useAtomValue(choice);

  const isLacking = hasMore && !isMore;
  useEffect(() => {
    if (isLacking) void onNext();
  }, [isLacking, comments, onNext]);

  return { first, isMore: isMore || hasMore };
}
