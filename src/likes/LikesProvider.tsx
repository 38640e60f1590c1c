import { useAtomValue } from 'jotai';
import { useEffect, type ReactNode } from 'react';
import { useAdminKeySelector } from '@/core/admin/flags';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { listenToLikes } from './store/listenToLikes';

type Likes = { collection: string; id: string; active?: boolean; children?: ReactNode };

/** Keeps the likes of all items of a list up to date. */
export function LikesProvider({ collection, id, active = true, children }: Likes) {
  const userId = useAtomValue(userAuthDocIdSelect);
  const isShowLikes = useAdminKeySelector('isShowLikes');
  useEffect(() => {
    const hasNodes = shouldWriteFirebase(getWriteMode('comments'));
    return isShowLikes && active && hasNodes ? listenToLikes({ userId, collection, id }) : undefined;
  }, [isShowLikes, active, userId, collection, id]);
  return children;
}
