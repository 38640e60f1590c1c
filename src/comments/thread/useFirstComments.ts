import { atom, useAtomValue } from 'jotai';
import { useEffect, useMemo } from 'react';
import { authorState } from '@/chat/useAuthor';
import { useAdminKeySelector } from '@/core/admin/flags';
import type { Comment } from '@/services/records';
import type { useComments } from './useComments';

type Choice = {
  first: Comment[];
  /** There are others. */
  isMore: boolean;
};

/** The first `count` comments but for those to be left out, and whatever else has to show. */
export function chooseComments(
  comments: readonly Comment[],
  count: number,
  isLeftOut: (comment: Comment) => boolean,
  isNeeded: (comment: Comment) => boolean,
): Choice {
  const first: Comment[] = [];
  let taken = 0;
  let isMore = false;
  for (const comment of comments) {
    const isTaken = taken < count && !isLeftOut(comment);
    if (isTaken || isNeeded(comment)) first.push(comment);
    else if (taken === count && !isMore) isMore = !isLeftOut(comment);
    taken += Number(isTaken);
  }
  return { first, isMore };
}

type List = Pick<ReturnType<typeof useComments>, 'comments' | 'hasMore' | 'onNext'>;

const isNone = (_comment: Comment) => false;

/**
 * What a short list shows, and whether there is more: a list of `count + 1` tells at once. The comments of banned people
 * take no place in it, but for administrators. Those for which `isNeeded` holds show in any case.
 */
export function useFirstComments({ comments, hasMore, onNext }: List, count: number, isNeeded = isNone): Choice {
  const isAdmin = useAdminKeySelector('isAdmin');
  const choice = useMemo(
    () =>
      atom((get) =>
        chooseComments(comments, count, (comment) => !isAdmin && get(authorState(comment)).isBanned, isNeeded),
      ),
    [comments, count, isAdmin, isNeeded],
  );
  const { first, isMore } = useAtomValue(choice);

  const isLacking = hasMore && !isMore;
  useEffect(() => {
    if (isLacking) void onNext();
  }, [isLacking, comments, onNext]);

  return { first, isMore: isMore || hasMore };
}
