import { useContext, useEffect, useMemo, useState } from 'react';
import { useActivePolling } from '@/core/hooks/useActivePolling';
import { useIsSeen } from '@/core/hooks/useIsSeen';
import { useLatest } from '@/core/hooks/useLatest';
import { second } from '@/core/times';
import type { Comment } from '@/services/records';
import type { RemarkId } from '@/services/talk/ids';
import { CommentsListContext } from '../sort/CommentsListContext';
import type { useComments } from './useComments';

type Choice = {
  first: Comment[];
  /** There are others. */
  isMore: boolean;
};

/** The first `count` comments and whatever else has to show. */
export function chooseComments(
  comments: readonly Comment[],
  count: number,
  isNeeded: (comment: Comment) => boolean,
): Choice {
  const first = comments.filter((comment, index) => index < count || isNeeded(comment));
  return { first, isMore: first.length < comments.length };
}

type List = Pick<ReturnType<typeof useComments>, 'comments' | 'hasMore' | 'addReader'>;

type Needs = {
  /** Whether somebody would see a comment go. */
  isInSight: (id: RemarkId) => Promise<boolean>;
  /** Gives what tells the comments that show in any case by now. */
  findNeeded?: () => (comment: Comment) => boolean;
};

const NONE: ReadonlySet<RemarkId> = new Set();
const findNone = () => (_comment: Comment) => false;

/**
 * What a short list shows, and whether there is more: a list of `count + 1` tells at once. What newer ones push out stays
 * as long as it is in sight.
 */
export function useFirstComments(
  { comments, hasMore, addReader }: List,
  count: number,
  { isInSight, findNeeded = findNone }: Needs,
): Choice {
  const isSeen = useIsSeen();
  const { commentsSortType: order } = useContext(CommentsListContext);
  const [shown, setShown] = useState({ order, ids: NONE });
  const ids = shown.order === order ? shown.ids : NONE;
  const { first, isMore } = useMemo(() => {
    const isNeeded = findNeeded();
    return chooseComments(comments, count, (comment) => ids.has(comment.id) || isNeeded(comment));
  }, [comments, count, ids, findNeeded]);
  // From now on they stay.
  if (first.some(({ id }) => !ids.has(id))) {
    setShown({ order, ids: new Set([...ids, ...first.map(({ id }) => id)]) });
  }

  // A page that is covered may stay so all evening.
  const latest = useLatest({ howFar: isSeen ? first.at(-1)?.created_at : undefined });
  useEffect(() => addReader(() => latest.howFar), [addReader, latest]);

  const isNeeded = findNeeded();
  const pushedOut = first.slice(count).filter((comment) => !isNeeded(comment));
  const letGo = async () => {
    const seen = await Promise.all(pushedOut.map(({ id }) => isInSight(id)));
    const gone = pushedOut.filter((_, index) => !seen[index]).map(({ id }) => id);
    if (gone.length) setShown((now) => ({ ...now, ids: new Set([...now.ids].filter((id) => !gone.includes(id))) }));
  };
  useActivePolling(letGo, second, isSeen && pushedOut.length > 0, first);

  return { first, isMore: isMore || hasMore };
}
