import { store } from '@/core/store';
import { onValue } from '@/platform/realtime';
import { getLikeRef, getUserLikeRef } from '@/services/paths';
import { getLikeAtom, type LikeState, type OwnLike } from '../state';
import { gather } from './gather';
import { likeSides } from './likeSides';

/** All posts are listened to together. */
export const isFollowed = (like: OwnLike): boolean => like.collection !== 'news' && likeSides(like).hasNodes;

/** Keeps the likes of one item as they are in the realtime database. */
export function followLike({ userId, ...item }: OwnLike): () => void {
  const likeAtom = getLikeAtom({ userId, ...item });
  const change = (part: Partial<LikeState>) => {
    // The service may have got the comment meanwhile.
    if (isFollowed({ userId, ...item })) store.set(likeAtom, (known) => ({ count: 0, ...known, ...part }));
  };
  let isOver = false;
  const stops: (() => void)[] = [];
  void gather().then(() => {
    if (isOver || !isFollowed({ userId, ...item })) return;
    stops.push(onValue(getLikeRef(item), (node) => change({ count: Math.max(0, Number(node.val()) || 0) })));
    if (!userId) return change({ like: false });
    stops.push(onValue(getUserLikeRef({ userId, ...item }), (node) => change({ like: node.val() === true })));
    return undefined;
  });
  return () => {
    isOver = true;
    for (const stop of stops) stop();
  };
}
