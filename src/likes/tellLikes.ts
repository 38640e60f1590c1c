import { userAuthDocIdSelect, userIsSignInSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { answerPatience } from '@/core/times';
import { getLikeAtom, likesOf } from './state';
import { isFollowed, takeTold } from './store/followLike';

type Liked = {
  id: string;
  /** Absent where the list tells none: then what is known stays. */
  count: number | undefined;
};

/** Takes the numbers that come with a list from the service. Who likes what nobody likes needn't be asked. */
export function tellLikes(list: { collection: string; id: string }, items: readonly Liked[]): void {
  const userId = store.get(userAuthDocIdSelect);
  const isVisitor = !store.get(userIsSignInSelect);
  const { told, pressedAt } = likesOf({ userId, ...list });
  for (const { id, count } of items) {
    if (count === undefined) continue;
    const like = { userId, ...list, idLike: id };
    const likeAtom = getLikeAtom(like);
    const before = store.get(likeAtom);
    const toldBefore = told.get(id);
    if (isFollowed(like) && Date.now() - (pressedAt.get(id) ?? -Infinity) < answerPatience) continue;
    told.set(id, count);
    const isLiked = count === 0 || isVisitor ? false : undefined;
    if (!before) store.set(likeAtom, { count, like: isLiked });
    // A number that was told before says nothing about what the user has done since.
    else if (toldBefore === count) continue;
    else if (isFollowed(like)) takeTold(like);
    else if (toldBefore !== undefined) {
      const isDoubtful = isLiked === undefined && (before.isDoubtful || count !== before.count);
      store.set(likeAtom, { count, like: isLiked ?? before.like, isDoubtful });
    }
    // What was given before the service had the comment is on its way there.
    else store.set(likeAtom, { count: Math.max(count, before.like ? before.count : 0), like: before.like || isLiked });
  }
}
