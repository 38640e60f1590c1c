import { useAtomValue } from 'jotai';
import { useCallback, useState } from 'react';
import { serviceNow } from '@/core/serviceTime';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import type { Comment } from '@/services/records';

/** Tells the comments that the user has written since this view was opened: who writes one wants to see it. */
export function useJustWritten(): (comment: Comment) => boolean {
  const userId = useAtomValue(userAuthDocIdSelect);
  const [openedAt] = useState(() => serviceNow());
  return useCallback(({ uid, created_at }) => uid === userId && created_at >= openedAt, [userId, openedAt]);
}
