import { atom, type PrimitiveAtom, useAtom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import { store } from '@/core/store';
import { getCommentsPath } from '@/services/paths';

/** How many like an item, and whether the user does: that may still have to be asked. */
export type LikeState = {
  count: number;
  like?: boolean;
  /** Somebody has changed the count since, maybe the user on another device: it is asked for again. */
  isDoubtful?: boolean;
};

/** `collection` names the kind of item, `id` the list or room it belongs to. */
export type LikedItem = { collection: string; id: string; idLike: string };
export type OwnLike = LikedItem & { userId: string | null };

/** What is known of the likes of one item. */
export type ItemLikes = {
  /** Null as long as nobody has told of them. */
  atom: PrimitiveAtom<LikeState | null>;
  /** The number that the service told last with its list. */
  told?: number;
  /** The same of the realtime database, where that is followed. */
  inNodes?: number;
  /** The user likes it there, or did. */
  isOwnInNodes?: boolean;
  /** When the user last pressed: what the service tells soon after may be older. */
  pressedAt?: number;
  /** The number has changed, maybe by the user on another device. */
  isUnchecked?: boolean;
  /** When that was last looked into. */
  checkedAt?: number;
  isOnScreen?: boolean;
};

type Likes = {
  items: Map<string, ItemLikes>;
  /** So many items are on a screen, or listened to. */
  users: number;
};

const KEPT_LISTS = 100;

/** The likes of one list or room, as a user sees them. */
export const likesOf = keyedFamily(
  ({ userId, collection, id }: Omit<OwnLike, 'idLike'>) => JSON.stringify([userId, collection, id]),
  (): Likes => ({ items: new Map(), users: 0 }),
  { most: KEPT_LISTS, isInUse: ({ users }) => users > 0 },
);

export function itemLikes({ idLike, ...list }: OwnLike): ItemLikes {
  const likes = likesOf(list);
  const known = likes.items.get(idLike);
  if (known) return known;
  const created: ItemLikes = { atom: atom<LikeState | null>(null) };
  created.atom.onMount = () => {
    likes.users += 1;
    created.isOnScreen = true;
    return () => {
      likes.users -= 1;
      created.isOnScreen = false;
    };
  };
  likes.items.set(idLike, created);
  return created;
}

export const getLikeAtom = (like: OwnLike): ItemLikes['atom'] => itemLikes(like).atom;

/** Forgets the likes of what has left its list; they come again with it. Those that the user has given stay. */
export function forgetLikes(list: Omit<OwnLike, 'idLike'>, ids: readonly string[]): void {
  const { items } = likesOf(list);
  for (const id of ids) {
    const { isOnScreen, pressedAt } = items.get(id) ?? {};
    if (!isOnScreen && pressedAt === undefined) items.delete(id);
  }
}

/** The event or post with the comments. */
export type CommentedItem = { collection: string; idCollection: string };
export type CommentsCount = { count: number };

/** Replies included; null as long as nobody has counted. */
export const getCommentsCountAtom = keyedFamily(getCommentsPath, (_item: CommentedItem) =>
  atom<CommentsCount | null>(null),
);
export const useCommentsCountAtom = (item: CommentedItem) => useAtom(getCommentsCountAtom(item));

export const commentsRecountState = atom(0);
/** Has the comments counted again of all events and posts that show their number. */
export const recountComments = (): void => store.set(commentsRecountState, (count) => count + 1);

/** Whoever changes the comments raises it, so that they are counted again. */
export const getCommentsCountInvalidateAtom = keyedFamily(getCommentsPath, (_item: CommentedItem) => atom(0));
