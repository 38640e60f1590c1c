import { userAuthDocIdSelect, userIsSignInSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { getLikeAtom, likesOf } from './state';
import { isFollowed } from './store/followLike';

type Liked = { id: string; count: number };

/** Takes the numbers that come with a list from the service. Who likes what nobody likes needn't be asked. */
export function tellLikes(list: { collection: string; id: string }, items: readonly Liked[]): void {
  const userId = store.get(userAuthDocIdSelect);
  const isVisitor = !store.get(userIsSignInSelect);
  const { told } = likesOf({ userId, ...list });
  for (const { id, count } of items) {
    const like = { userId, ...list, idLike: id };
    const likeAtom = getLikeAtom(like);
    const before = store.get(likeAtom);
    // A number that was told before says nothing about what the user has done since; listeners know it sooner.
    const isNews = !before || (told.get(id) !== count && !isFollowed(like));
    told.set(id, count);
    if (isNews) store.set(likeAtom, { like: count === 0 || isVisitor ? false : undefined, ...before, count });
  }
}
