import { store } from '@/core/store';
import { second } from '@/core/times';
import { nextFrame, withTimeout } from '@/core/utils/timeout';
import { getWriteMode } from '@/core/writeMode';
import type { LikeApiTarget } from '@/services/talk/likeTargets';
import {
  isAccountSignedIn,
  isSignedIn,
  type LikeStatus,
  tellLike,
  writeLike,
  writeUserData,
  writtenOrKept,
} from '@/services/userData';
import { getLikeAtom, itemLikes, type OwnLike } from '../state';
import { isAwaited, likeSides } from './likeSides';
import { loadLike } from './loadLike';

const running = new Set<unknown>();

type Sides = Parameters<typeof writeUserData>[1];

/** Answers whether a side has taken it. */
async function write(domain: LikeApiTarget['domain'] | undefined, sides: Sides): Promise<boolean> {
  if (domain) return (await writeUserData(domain, sides)).ok;
  return writtenOrKept(sides.toFirebase?.()).then(
    () => true,
    () => false,
  );
}

/**
 * Likes an item, or takes the like back. It shows at once, and is undone when no side has taken it. Answers whether the
 * item is liked.
 */
export async function toggleLike(own: OwnLike): Promise<boolean> {
  const { userId, ...item } = own;
  const likeAtom = getLikeAtom(own);
  const { api, hasNodes } = likeSides(own);
  const isInNodes = hasNodes && userId !== null;
  const isWaiting = isAwaited(own);
  const isAtService = api !== null && isAccountSignedIn();
  if (running.has(likeAtom) || !(isInNodes || isAtService)) return store.get(likeAtom)?.like ?? false;
  running.add(likeAtom);
  try {
    const seen = store.get(likeAtom);
    if (seen?.like === undefined || seen.isDoubtful) {
      await withTimeout(loadLike(own), second).catch(() => {});
      // Who presses wants another heart than the one that they see, and may have it already.
      const isLiked = store.get(likeAtom)?.like ?? false;
      if (isLiked !== (seen?.like ?? false)) return isLiked;
    }
    const before = store.get(likeAtom) ?? { count: 0 };
    const like = !before.like;
    const shown = { count: Math.max(0, before.count + (like ? 1 : -1)), like };
    store.set(likeAtom, shown);
    const known = itemLikes(own);
    known.pressedAt = Date.now();
    if (known.told !== undefined && hasNodes) known.told = Math.max(0, known.told + (like ? 1 : -1));
    await nextFrame();
    if (!isSignedIn(userId)) {
      store.set(likeAtom, before);
      return !like;
    }

    const inNodes = isInNodes ? writtenOrKept(writeLike({ ...item, userId }, like)) : undefined;
    const service: { status?: LikeStatus | null } = {};
    // What another store would keep, the outbox does where the service alone has the likes.
    const isKept = inNodes ?? (api && getWriteMode(api.domain) === 'both' ? Promise.resolve() : undefined);
    const toService = async () => void (service.status = api && (await tellLike(api.target, like, isKept)));
    if (isWaiting && api?.target.target_type === 'comment' && isAtService) {
      tellLike({ ...api.target, document: api.target.path }, like, inNodes).catch(() => {});
    }
    const written = write(isWaiting ? undefined : api?.domain, {
      toFirebase: inNodes && (() => inNodes),
      toMysql: isAtService ? toService : undefined,
    });
    // The device keeps what it writes to the nodes, so that nobody waits for a connection.
    const isTaken = await (isInNodes ? withTimeout(written, second) : written);
    // Listeners may have told of this like, or of others, while it was written.
    if (store.get(likeAtom) === shown) {
      const { status } = service;
      if (!isTaken) store.set(likeAtom, before);
      else if (status) store.set(likeAtom, { count: status.like_count, like: status.liked });
    }
    return isTaken ? like : !like;
  } finally {
    running.delete(likeAtom);
  }
}
