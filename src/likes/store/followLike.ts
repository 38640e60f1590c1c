import { store } from '@/core/store';
import { onValue } from '@/platform/realtime';
import { getLikeRef, getUserLikeRef } from '@/services/paths';
import { getLikeStatus, isAccountSignedIn, recordFailureThrottled } from '@/services/userData';
import { getLikeAtom, itemLikes, type LikeState, type OwnLike } from '../state';
import { gather } from './gather';
import { likeSides } from './likeSides';

/** All posts are listened to together. */
export const isFollowed = (like: OwnLike): boolean => like.collection !== 'news' && likeSides(like).hasNodes;

function change(like: OwnLike, part: Partial<LikeState>): void {
  // The service may have got the comment meanwhile.
  if (isFollowed(like)) store.set(getLikeAtom(like), (known) => ({ count: 0, ...known, ...part }));
}

/**
 * The user's own like may be among those that the service alone has. Where the realtime database had it, it alone knows
 * whether it still stands: the service hears of it later.
 */
async function askForOwn(like: OwnLike): Promise<void> {
  const { api } = likeSides(like);
  const { atom, told = 0, inNodes = 0, isOwnInNodes } = itemLikes(like);
  const hasMore = told > inNodes;
  const isKnown = store.get(atom)?.like || isOwnInNodes;
  if (!hasMore || isKnown || !api || !isAccountSignedIn()) return;
  const status = await getLikeStatus(api.target).catch((error: unknown) => {
    recordFailureThrottled('likes:status', error);
    return null;
  });
  if (status?.liked) change(like, { like: true });
}

/**
 * The realtime database and the service count the same likes, but those given by way of one alone may be missing at the
 * other: the larger number holds.
 */
function countFollowed(like: OwnLike): void {
  const { told = 0, inNodes } = itemLikes(like);
  if (inNodes !== undefined) change(like, { count: Math.max(inNodes, told) });
}

/** Takes the number that the service has told anew. */
export function takeTold(like: OwnLike): void {
  countFollowed(like);
  void askForOwn(like);
}

/** Keeps the likes of one item as they are in the realtime database, and at the service where that has more. */
export function followLike(like: OwnLike): () => void {
  const { userId, ...item } = like;
  let isOver = false;
  const stops: (() => void)[] = [];
  void gather().then(() => {
    if (isOver || !isFollowed(like)) return;
    const awaited = new Set(['count', 'flag']);
    // Later on the service's next number tells: everybody here would ask whenever somebody takes a like back.
    const compareFirst = (part: string) => {
      if (awaited.delete(part) && !awaited.size) void askForOwn(like);
    };
    const takeCount = (count: unknown) => {
      itemLikes(like).inNodes = Math.max(0, Number(count) || 0);
      countFollowed(like);
      compareFirst('count');
    };
    stops.push(onValue(getLikeRef(item), (node) => takeCount(node.val())));
    if (!userId) return change(like, { like: false });
    const takeFlag = (isLiked: boolean) => {
      if (isLiked) itemLikes(like).isOwnInNodes = true;
      change(like, { like: isLiked });
      compareFirst('flag');
    };
    stops.push(onValue(getUserLikeRef({ userId, ...item }), (node) => takeFlag(node.val() === true)));
    return undefined;
  });
  return () => {
    isOver = true;
    for (const stop of stops) stop();
  };
}
