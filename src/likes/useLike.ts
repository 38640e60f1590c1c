/*
 * Gives a component the count and the user's heart of one item, and the means to press it. With
 * isGet, followed items get a listener and the others are loaded while the heart is unknown or in
 * doubt. Both ways fill the item's atom, whose changes render the component again.
 */
import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { useSight } from '@/core/hooks/useIsSeen';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { keepTrying } from '@/core/waiting';
import { getLikeAtom, type LikedItem } from './state';
import { followLike, isFollowed } from './store/followLike';
import { serviceOfLikes } from './store/likeSides';
import { loadLike } from './store/loadLike';
import { toggleLike } from './store/toggleLike';

type LikeOptions = LikedItem & {
  /** Sees to it that the likes are known. */
  isGet?: boolean;
};

/** The likes of one item. */
export function useLike({ isGet = false, collection, id, idLike }: LikeOptions) {
  const userId = useAtomValue(userAuthDocIdSelect);
  const likeAtom = getLikeAtom({ userId, collection, id, idLike });
  const state = useAtomValue(likeAtom);
  const hasLike = state?.like !== undefined;
  /** Whose likes couldn't be had. */
  const [failed, setFailed] = useState<unknown>();

  const isInSight = useSight();
  const isMissing = isGet && (!hasLike || state.isDoubtful === true);
  useEffect(() => {
    const like = { userId, collection, id, idLike };
    if (!isMissing || isFollowed(like)) return undefined;
    let isSeen = true;
    const load = async () => {
      try {
        await loadLike(like, () => isSeen);
      } catch (error) {
        // Keeping the atom instead of a flag lets another item or user show as loading again
        // without a reset.
        if (isSeen) setFailed(likeAtom);
        throw error;
      }
    };
    const stopTrying = keepTrying(serviceOfLikes(like), load, isInSight);
    return () => {
      // A load that is still gathering then asks nothing, and a late failure isn't noted.
      isSeen = false;
      stopTrying();
    };
  }, [isMissing, isInSight, likeAtom, userId, collection, id, idLike]);

  useEffect(() => {
    const like = { userId, collection, id, idLike };
    return isGet && isFollowed(like) ? followLike(like) : undefined;
  }, [isGet, userId, collection, id, idLike]);

  // Zero and false also stand for what isn't known yet. A doubtful heart stays on show without the
  // loading sign while it is asked for again.
  return {
    count: state?.count ?? 0,
    like: state?.like ?? false,
    hasLike,
    loading: isMissing && !hasLike && failed !== likeAtom && !isFollowed({ userId, collection, id, idLike }),
    /** Answers whether the item is liked now. */
    onLike: () => toggleLike({ userId, collection, id, idLike }),
  };
}
