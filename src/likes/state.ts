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

type Likes = {
  atoms: Map<string, PrimitiveAtom<LikeState | null>>;
  /** What the service told last of each item with its list. */
  told: Map<string, number>;
  /** The same of the realtime database, where that is followed. */
  inNodes: Map<string, number>;
  /** What the user likes, or liked, there. */
  ownInNodes: Set<string>;
  /** When the user last pressed: what the service tells soon after may be older. */
  pressedAt: Map<string, number>;
  /** So many items are on a screen, or listened to. */
  users: number;
  onScreen: Set<string>;
};

const KEPT_LISTS = 100;

/** The likes of one list or room, as a user sees them. */
export const likesOf = keyedFamily(
  ({ userId, collection, id }: Omit<OwnLike, 'idLike'>) => JSON.stringify([userId, collection, id]),
  (): Likes => ({
    atoms: new Map(),
    told: new Map(),
    inNodes: new Map(),
    ownInNodes: new Set(),
    pressedAt: new Map(),
    users: 0,
    onScreen: new Set(),
  }),
  { most: KEPT_LISTS, isInUse: ({ users }) => users > 0 },
);

/** Null as long as nobody has told of its likes. */
export function getLikeAtom({ idLike, ...list }: OwnLike): PrimitiveAtom<LikeState | null> {
  const likes = likesOf(list);
  const known = likes.atoms.get(idLike);
  if (known) return known;
  const created = atom<LikeState | null>(null);
  created.onMount = () => {
    likes.users += 1;
    likes.onScreen.add(idLike);
    return () => {
      likes.users -= 1;
      likes.onScreen.delete(idLike);
    };
  };
  likes.atoms.set(idLike, created);
  return created;
}

/** Forgets the likes of what has left its list; they come again with it. Those that the user has given stay. */
export function forgetLikes(list: Omit<OwnLike, 'idLike'>, ids: readonly string[]): void {
  const { atoms, told, inNodes, ownInNodes, pressedAt, onScreen } = likesOf(list);
  for (const id of ids)
    if (!onScreen.has(id) && !pressedAt.has(id))
      for (const known of [atoms, told, inNodes, ownInNodes]) known.delete(id);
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
