import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { useAdminKeySelector } from '@/core/admin/flags';
import { getCommentsCountAtom, getCommentsCountInvalidateAtom } from './state';
import { createCommentsCounter, type CommentsList } from './store/commentsCounter';

const DELAY = 1500;

/** How many comments an event or a post has, counted anew after a change. */
export function useCommentsCount({ collection, idCollection }: CommentsList, enabled = true) {
  const isShowCommentsCount = useAdminKeySelector('isShowCommentsCount');
  const known = useAtomValue(getCommentsCountAtom({ collection, idCollection }));
  const changes = useAtomValue(getCommentsCountInvalidateAtom({ collection, idCollection }));
  const [loading, setLoading] = useState(false);
  const [counter] = useState(() => ({ count: createCommentsCounter(setLoading), isStarted: false }));

  const isActive = enabled && isShowCommentsCount;
  useEffect(() => {
    if (!isActive) return undefined;
    const list = { collection, idCollection };
    if (!counter.isStarted) void counter.count(list);
    counter.isStarted = true;
    const timer = setTimeout(() => void counter.count(list), DELAY);
    return () => clearTimeout(timer);
  }, [isActive, counter, collection, idCollection, changes]);

  return { count: known?.count ?? 0, loading, isShowCommentsCount };
}
