import { store } from '@/core/store';
import { second } from '@/core/times';
import { withTimeout } from '@/core/utils/timeout';
import { getWriteMode, shouldWriteFirebase, shouldWriteMysql } from '@/core/writeMode';
import { type LikeApiTarget, likeApiTarget } from '@/services/talk/likeTargets';
import {
  isAccountSignedIn,
  type LikeStatus,
  tellLike,
  writeLike,
  writeUserData,
  writtenOrKept,
} from '@/services/userData';
import { getLikeAtom, type LikedItem } from '../state';

/** Likes of comments that the user-data service has are kept there alone. */
const isApiOnlyLike = (collection: string): boolean => collection !== 'chat' && collection !== 'news';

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

/** Likes an item, or takes the like back; nothing changes unless a side has taken it. Answers whether it is liked. */
export async function toggleLike({ userId, ...item }: LikedItem & { userId: string | null }): Promise<boolean> {
  const likeAtom = getLikeAtom({ userId, ...item });
  const before = store.get(likeAtom);
  if (!before || running.has(likeAtom)) return before?.like ?? false;

  const like = !before.like;
  const api = likeApiTarget(item);
  const mode = api && getWriteMode(api.domain);
  const hasService = mode !== null && shouldWriteMysql(mode) && isAccountSignedIn();
  const hasNodes = userId !== null && (mode === null || (shouldWriteFirebase(mode) && !isApiOnlyLike(item.collection)));
  if (!hasService && !hasNodes) return before.like;

  const inNodes = hasNodes ? writtenOrKept(writeLike({ ...item, userId }, like)) : undefined;
  const service: { status?: LikeStatus | null } = {};
  const toService = async () => void (service.status = await tellLike(api!.target, like, inNodes));
  running.add(likeAtom);
  const written = write(api?.domain, {
    toFirebase: inNodes && (() => inNodes),
    toMysql: hasService ? toService : undefined,
  });
  // Listeners show a like that the device keeps, so that nobody waits for a connection.
  const isTaken = await (hasNodes ? withTimeout(written, second) : written);
  running.delete(likeAtom);
  if (!isTaken) return before.like;

  // Listeners may have told of this like, or of others, while it was written.
  if (store.get(likeAtom) === before) {
    const { status } = service;
    if (status) store.set(likeAtom, { count: status.like_count, like: status.liked });
    else if (!hasNodes) store.set(likeAtom, { count: Math.max(0, before.count + (like ? 1 : -1)), like });
  }
  return like;
}
