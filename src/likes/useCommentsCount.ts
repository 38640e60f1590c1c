import { useAtomValue } from 'jotai';
import { useEffect, useRef, useState } from 'react';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useIsSeen, useSight } from '@/core/hooks/useIsSeen';
import { keepTrying } from '@/core/waiting';
import { decisiveService } from '@/services/watched';
import { commentsRecountState, getCommentsCountAtom, getCommentsCountInvalidateAtom } from './state';
import { createCommentsCounter, type CommentsList } from './store/commentsCounter';

const DELAY = 1500;

/** How many comments an event or a post has, counted anew after a change. */
export function useCommentsCount({ collection, idCollection }: CommentsList, enabled = true) {
  const isShowCommentsCount = useAdminKeySelector('isShowCommentsCount');
  const known = useAtomValue(getCommentsCountAtom({ collection, idCollection }));
  const changes = useAtomValue(getCommentsCountInvalidateAtom({ collection, idCollection }));
  const refreshes = useAtomValue(commentsRecountState);
  const isOpen = useIsSeen();
  const [loading, setLoading] = useState(false);
  const [counter] = useState(() => createCommentsCounter(setLoading));
  const isStarted = useRef(false);

  const isSeen = useSight();
  const isActive = enabled && isShowCommentsCount && isOpen;
  // Who comes back or refreshes wants to see what others have said meanwhile.
  useEffect(() => counter.forget(), [counter, isOpen, refreshes]);
  useEffect(() => {
    if (!isActive) return undefined;
    const list = { collection, idCollection };
    if (!isStarted.current) counter.count(list).catch(() => {});
    isStarted.current = true;
    let stopTrying = () => {};
    const timer = setTimeout(() => {
      stopTrying = keepTrying(decisiveService('comments'), () => counter.count(list), isSeen);
    }, DELAY);
    return () => {
      clearTimeout(timer);
      stopTrying();
    };
  }, [isActive, isSeen, counter, collection, idCollection, changes, refreshes]);

  // A number that is there stays while it is counted anew.
  return { count: known?.count ?? 0, loading: loading && !known, isShowCommentsCount };
}
