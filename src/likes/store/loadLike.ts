import DataLoader from 'dataloader';
import { keyedFamily } from '@/core/keyedFamily';
import { store } from '@/core/store';
import { answerPatience } from '@/core/times';
import { answerWithin } from '@/core/utils/timeout';
import { getWriteMode, shouldReadMysql } from '@/core/writeMode';
import { auth } from '@/platform/auth';
import { get } from '@/platform/realtime';
import { getLikeRef, getLikesRef, getUserLikeRef, getUserLikesRef } from '@/services/paths';
import { likeApiTarget } from '@/services/talk/likeTargets';
import {
  answerBeside,
  getLikeStatus,
  isAccountSignedIn,
  type LikeStatus,
  recordFailureThrottled,
} from '@/services/userData';
import { itemLikes, type LikeState, type OwnLike } from '../state';
import { gather } from './gather';
import { isAwaited } from './likeSides';

type Nodes = Record<string, unknown> | null;

async function readOne({ userId, ...item }: OwnLike): Promise<LikeState> {
  const [count, flag] = await Promise.all([
    get(getLikeRef(item)),
    userId ? get(getUserLikeRef({ userId, ...item })) : undefined,
  ]);
  return { count: Number(count.val()) || 0, like: flag?.val() === true };
}

/** The likes of several items that lie together, by two questions in all. */
async function readMany(idLikes: readonly string[], { userId, ...list }: Omit<OwnLike, 'idLike'>) {
  const [counts, flags] = await Promise.all([
    get(getLikesRef(list)).then((found) => found.val() as Nodes),
    userId ? get(getUserLikesRef({ userId, ...list })).then((found) => found.val() as Nodes) : null,
  ]);
  return idLikes.map((idLike) => ({ count: Number(counts?.[idLike]) || 0, like: flags?.[idLike] === true }));
}

const loaders = keyedFamily(
  ({ userId, collection, id }: Omit<OwnLike, 'idLike'>) => JSON.stringify([userId, collection, id]),
  (list) =>
    new DataLoader<string, LikeState>(
      async (idLikes) => {
        // Only who is signed in may ask for the own likes; it may have changed since.
        if (list.userId && list.userId !== auth().currentUser?.uid) throw new Error('Another user is signed in.');
        const [only] = idLikes;
        return only && idLikes.length === 1 ? [await readOne({ ...list, idLike: only })] : readMany(idLikes, list);
      },
      { cache: false, batchScheduleFn: (ask) => setTimeout(ask, 16) },
    ),
);

const toState = ({ like_count, liked }: LikeStatus): LikeState => ({ count: like_count, like: liked });

async function ask(like: OwnLike): Promise<LikeState | null> {
  const api = likeApiTarget(like);
  const mode = api && getWriteMode(api.domain);
  if (api && mode && shouldReadMysql(mode) && !isAwaited(like) && isAccountSignedIn()) {
    const status = await answerBeside(mode, (signal) => getLikeStatus(api.target, signal)).catch((error: unknown) => {
      recordFailureThrottled('likes:status', error);
      return null;
    });
    // The service may not know yet of a like that the realtime database has.
    if (mode === 'mysql' || (status && (status.liked || status.like_count))) return status && toState(status);
  }
  return loaders({ userId: like.userId, collection: like.collection, id: like.id }).load(like.idLike);
}

/** Fills in the likes of an item that nobody asked for yet, or fails. What only flies by asks for nothing. */
export async function loadLike(like: OwnLike, isWanted = () => true): Promise<void> {
  const item = itemLikes(like);
  await gather();
  if (!isWanted()) return;
  const filled = ask(like).then((found) => {
    if (!found) throw new Error('No likes');
    // What listeners brought meanwhile is newer.
    const known = store.get(item.atom);
    if (known?.like !== undefined && !known.isDoubtful) return;
    store.set(item.atom, found);
    // The list may have told more since this was asked: its next look counts, though it repeats that.
    if (item.told !== undefined) item.told = found.count;
  });
  // Without a connection the question would stay open.
  await answerWithin(answerPatience, () => filled);
}
