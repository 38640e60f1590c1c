import { atom, useAtom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import { getCommentsPath, getLikeRefPath } from '@/services/paths';

/** How many like an item, and whether the user does. */
export type LikeState = { count: number; like: boolean };

/** `collection` names the kind of item, `id` the list or room it belongs to. */
export type LikedItem = { collection: string; id: string; idLike: string };
type OwnLike = LikedItem & { userId: string | null };

/** Null as long as nobody has asked. */
export const getLikeAtom = keyedFamily(
  ({ userId, collection, id, idLike }: OwnLike) => `${userId}:${getLikeRefPath({ collection, id, idLike })}`,
  () => atom<LikeState | null>(null),
);
export const useLikeAtom = (like: OwnLike) => useAtom(getLikeAtom(like));

/** The event or post with the comments. */
export type CommentedItem = { collection: string; idCollection: string };
export type CommentsCount = { count: number };

/** Replies included; null as long as nobody has counted. */
export const getCommentsCountAtom = keyedFamily(getCommentsPath, (_item: CommentedItem) =>
  atom<CommentsCount | null>(null),
);
export const useCommentsCountAtom = (item: CommentedItem) => useAtom(getCommentsCountAtom(item));

/** Whoever changes the comments raises it, so that they are counted again. */
export const getCommentsCountInvalidateAtom = keyedFamily(getCommentsPath, (_item: CommentedItem) => atom(0));
