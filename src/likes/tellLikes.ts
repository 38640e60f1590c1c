import { userAuthDocIdSelect, userIsSignInSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { answerPatience, minute } from '@/core/times';
import { itemLikes, type ItemLikes } from './state';
import { isFollowed, takeTold } from './store/followLike';

type Liked = {
  id: string;
  /** Absent where the list tells none: then what is known stays. */
  count: number | undefined;
};

/** Whether to ask for the own like again: once a minute where many like the same. */
function isCheckDue(item: ItemLikes): boolean {
  if (!item.isUnchecked || Date.now() - (item.checkedAt ?? -Infinity) < minute) return false;
  Object.assign(item, { isUnchecked: false, checkedAt: Date.now() });
  return true;
}

/** Takes the numbers that come with a list from the service. Who likes what nobody likes needn't be asked. */
export function tellLikes(list: { collection: string; id: string }, items: readonly Liked[]): void {
  const userId = store.get(userAuthDocIdSelect);
  const isVisitor = !store.get(userIsSignInSelect);
  for (const { id, count } of items) {
    if (count === undefined) continue;
    const like = { userId, ...list, idLike: id };
    const item = itemLikes(like);
    const before = store.get(item.atom);
    const toldBefore = item.told;
    if (isFollowed(like) && Date.now() - (item.pressedAt ?? -Infinity) < answerPatience) continue;
    item.told = count;
    const isLiked = count === 0 || isVisitor ? false : undefined;
    if (!before) store.set(item.atom, { count, like: isLiked });
    else if (isFollowed(like)) {
      if (toldBefore !== count) takeTold(like);
    } else if (toldBefore !== undefined) {
      // A number that was told before says nothing about what the user has done since.
      const isNew = toldBefore !== count;
      if (isNew && count !== before.count) item.isUnchecked = true;
      const isDoubtful = isLiked === undefined && (isCheckDue(item) || before.isDoubtful);
      if (isNew) store.set(item.atom, { count, like: isLiked ?? before.like, isDoubtful });
      else if (isDoubtful) store.set(item.atom, { ...before, isDoubtful });
    }
    // What was given before the service had the comment is on its way there.
    else store.set(item.atom, { count: Math.max(count, before.like ? before.count : 0), like: before.like || isLiked });
  }
}
