import { useAtomValue } from 'jotai';
import { useEffect, type ReactNode } from 'react';
import { useAdminKeySelector } from '@/core/admin/flags';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { listenToLikes } from './store/listenToLikes';

/** The list or room whose items are liked. */
type Likes = { collection: string; id: string; active?: boolean };

/** Keeps the likes of all items of a list or room up to date. */
export function useLikes({ collection, id, active = true }: Likes): void {
  const userId = useAtomValue(userAuthDocIdSelect);
  const isShowLikes = useAdminKeySelector('isShowLikes');
  useEffect(() => {
    const hasNodes = shouldWriteFirebase(getWriteMode(collection === 'chat' ? 'chat' : 'comments'));
    return isShowLikes && active && hasNodes ? listenToLikes({ userId, collection, id }) : undefined;
  }, [isShowLikes, active, userId, collection, id]);
}

export function LikesProvider({ children, ...likes }: Likes & { children?: ReactNode }) {
  useLikes(likes);
  return children;
}
