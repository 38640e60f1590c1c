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
  /** A short list of replies in a row, the oldest first. */
  compact?: boolean;
  /** Holds the view that shows the list: only lists in sight are kept up to date. */
  sight?: RefObject<unknown>;
};

async function isOnScreen(sight: RefObject<unknown>): Promise<boolean> {
  if (!sight.current) return false;
  const { pageY, height } = await getLayoutMeasure(sight);
  return pageY < Dimensions.get('window').height && pageY + height > 0;
}

/** A list of comments in the order that the screen has chosen, kept up to date while somebody sees it. */
export function useComments({
  sliceComments = 10,
  compact = false,
  sight,
  collection,
  idCollection,
  parents,
  source,
}: CommentsOptions) {
  const { commentsSortType } = useContext(CommentsListContext);
  const uid = useAtomValue(userAuthDocIdSelect) ?? undefined;
  const isComments = useAdminKeySelector('isComments');
  const isSeen = useIsSeen();

  const order = compact ? 'most_recent_compact' : commentsSortType;
  const live = liveComments({ collection, idCollection, parents, source, order, uid });
  const { items: comments, ...data } = useAtomValue(live.state);

  const isRead = isComments && uid !== undefined && sliceComments > 0;
  useEffect(() => {
    if (!isRead || !isSeen) return undefined;
    const isInSight = async () => !sight || isOnScreen(sight);
    const enter = () => live.enter(sliceComments, isInSight);
    return compact ? onceRowsRest(enter) : enter();
  }, [isRead, isSeen, live, sliceComments, sight, compact]);

  const onNext = useCallback(
    async (reset = false, count = sliceComments) => {
      if (!isRead) return;
      await (reset ? live.reload() : live.loadOlder(count));
    },
    [isRead, live, sliceComments],
  );
  return { comments, ...data, onNext };
}
