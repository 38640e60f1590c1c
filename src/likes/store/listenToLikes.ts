/*
 * Listens to a whole list at once and writes what comes into the atoms of its items. The first
 * counts are gathered and written together, while later changes and the user's own flags go
 * straight through. The function it returns ends all of this and must be called just once, as it
 * lowers the number of users shared with the mounted atoms.
 */
import { store } from '@/core/store';
import { onChildAdded, onChildChanged, onChildRemoved } from '@/platform/realtime';
import { getLikesRef, getUserLikesRef } from '@/services/paths';
import { getLikeAtom, likesOf, type LikeState } from '../state';

const GATHERING = 100;

type Likes = { userId: string | null; collection: string; id: string };

const none: LikeState = { count: 0, like: false };

/** Keeps the likes of all items of a list as they are in the realtime database. */
export function listenToLikes({ userId, collection, id }: Likes): () => void {
  const change = (idLike: string | null, part: Partial<LikeState>) => {
    // The part that came wins over what is known, and that over the defaults: a count of 3 for an
    // unknown item gives 3 and not liked.
    if (idLike) store.set(getLikeAtom({ userId, collection, id, idLike }), (known) => ({ ...none, ...known, ...part }));
  };

  const likes = likesOf({ userId, collection, id });
  likes.users += 1;

  // At first every counter there is comes by itself.
  const added = new Map<string, number>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const changeAdded = () => {
    for (const [idLike, count] of added) change(idLike, { count });
    added.clear();
  };
  const changeCount = (idLike: string | null, count: number) => {
    // Without this a first count of 5 still waiting would overwrite the 6 that has just come.
    added.delete(idLike ?? '');
    change(idLike, { count });
  };

  const counts = getLikesRef({ collection, id });
  const stops = [
    onChildAdded(counts, (child) => {
      const count = child.val();
      if (!child.key || typeof count !== 'number') return;
      added.set(child.key, count);
      clearTimeout(timer);
      // Each child starts the wait anew, so the counts are written once none has come for 100 ms.
      timer = setTimeout(changeAdded, GATHERING);
    }),
    onChildChanged(counts, (child) => changeCount(child.key, Number(child.val()) || 0)),
    onChildRemoved(counts, (child) => changeCount(child.key, 0)),
  ];
  if (userId) {
    const flags = getUserLikesRef({ userId, collection, id });
    stops.push(
      onChildAdded(flags, (child) => change(child.key, { like: Boolean(child.val()) })),
      onChildChanged(flags, (child) => change(child.key, { like: Boolean(child.val()) })),
      onChildRemoved(flags, (child) => change(child.key, { like: false })),
    );
  }
  return () => {
    likes.users -= 1;
    clearTimeout(timer);
    for (const stop of stops) stop();
  };
}
