import { useAtomValue } from 'jotai';
import { useCallback, useContext, useEffect, type RefObject } from 'react';
import { Dimensions } from 'react-native';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useIsSeen } from '@/core/hooks/useIsSeen';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { getLayoutMeasure } from '@/core/utils/layoutMeasure';
import type { CommentsTarget } from '@/services/records';
import { CommentsListContext } from '../sort/CommentsListContext';
import { liveComments } from './liveComments';
import { onceRowsRest } from './onceRowsRest';

type CommentsOptions = CommentsTarget & {
  /** Where its comments are written: "fight" or "news". */
  source: string;
  /** So many comments come at first, and with each `onNext`. */
  sliceComments?: number;
  /** The newest replies, in a row of another list. */
  compact?: boolean;
  /** When the comment was written that these answer. */
  answeredAt?: number;
  /** Holds the view that shows the list: only lists in sight are kept up to date. */
  sight?: RefObject<unknown>;
  /** The last view that shows it, where there are several. */
  sightEnd?: RefObject<unknown>;
};

export async function isOnScreen(first: RefObject<unknown>, last = first): Promise<boolean> {
  if (!first.current || !last.current) return false;
  const [top, bottom] = await Promise.all([getLayoutMeasure(first), getLayoutMeasure(last)]);
  return top.pageY < Dimensions.get('window').height && bottom.pageY + bottom.height > 0;
}

/** A list of comments in the order that the screen has chosen, kept up to date while somebody sees it. */
export function useComments({
  sliceComments = 10,
  compact = false,
  answeredAt,
  sight,
  sightEnd,
  collection,
  idCollection,
  parents,
  source,
}: CommentsOptions) {
  const { commentsSortType } = useContext(CommentsListContext);
  const uid = useAtomValue(userAuthDocIdSelect) ?? undefined;
  const isComments = useAdminKeySelector('isComments');
  const isSeen = useIsSeen();

  const order = compact ? 'most_recent' : commentsSortType;
  const live = liveComments({ collection, idCollection, parents, source, order, uid });
  const { items: comments, ...data } = useAtomValue(live.state);

  const isRead = isComments && uid !== undefined && sliceComments > 0;
  useEffect(() => {
    if (!isRead || !isSeen) return undefined;
    const isInSight = async () => !sight || isOnScreen(sight, sightEnd);
    const enter = () => live.enter(sliceComments, isInSight, answeredAt);
    return compact ? onceRowsRest(enter) : enter();
  }, [isRead, isSeen, live, sliceComments, answeredAt, sight, sightEnd, compact]);

  const onNext = useCallback(
    async (reset = false, count = sliceComments) => {
      if (!isRead) return;
      await (reset ? live.reload() : live.loadOlder(count));
    },
    [isRead, live, sliceComments],
  );
  return { comments, ...data, onNext, addReader: live.addReader };
}
