/*
 * Shows how many like a chat message and whether the user does, and lets the user switch that.
 * After a short pause the first effect asks the service; where the service can't be asked, or has
 * no likes to show while documents are written too, it listens to the realtime nodes instead. A
 * toggle changes the state first, then writes, and ends with the service's answer or a step back.
 * Two refs arbitrate: isToggling keeps other updates out during a toggle, and isServiceRuling lets
 * a new likeCount in.
 */
import { useAtomValue } from 'jotai';
import { useCallback, useEffect, useRef, useState } from 'react';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { getWriteMode, shouldReadMysql, shouldWriteFirebase } from '@/core/writeMode';
import { onValue } from '@/platform/realtime';
import { getLikeRef, getUserLikeRef } from '@/services/paths';
import type { Message } from '@/services/records';
import { likeApiTarget } from '@/services/talk/likeTargets';
import {
  getLikeStatus,
  isAccountSignedIn,
  type LikeStatus,
  recordFailureThrottled,
  tellLike,
  writeLike,
  writeUserData,
  writtenOrKept,
} from '@/services/userData';
import type { ChatRoomId } from '../state';

/** A message that only flies by asks for nothing. */
const LOOK_PAUSE = 300;

type Like = { count: number; liked: boolean };

/**
 * Null, text that is no number and negative values all become 0; "3" becomes 3.
 */
const toCount = (value: unknown): number => Math.max(0, Number(value) || 0);
const fromStatus = ({ like_count, liked }: LikeStatus): Like => ({ count: toCount(like_count), liked });

/** How many like a message, and whether the user does; `onToggle` shows at once and is undone when it fails. */
export function useChatMessageLike({
  collection,
  idCollection,
  id,
  likeCount,
}: ChatRoomId & Pick<Message, 'id' | 'likeCount'>) {
  const userId = useAtomValue(userAuthDocIdSelect);
  const [{ count, liked }, setLike] = useState<Like>({ count: toCount(likeCount), liked: false });
  const isToggling = useRef(false);
  /** The service knows this message's likes best. */
  const isServiceRuling = useRef(false);
  // Only this boolean is a dependency of the effect, so going from 4 likes to 5 doesn't start it
  // again, but going from 0 to 1 does. An unknown count is not taken for zero.
  const isUnliked = likeCount === 0;

  useEffect(() => {
    const stops: (() => void)[] = [];
    let isOver = false;
    isServiceRuling.current = false;
    // What arrives during a toggle is dropped, not kept for later: an older value would overwrite
    // the one just shown.
    const change = (next: Partial<Like>) => {
      if (!isOver && !isToggling.current) setLike((like) => ({ ...like, ...next }));
    };

    const listen = () => {
      const like = { collection, id: idCollection, idLike: id };
      stops.push(onValue(getLikeRef(like), (node) => change({ count: toCount(node.val()) })));
      if (!userId) return;
      // Anything but true, such as null for a missing node, means not liked.
      stops.push(onValue(getUserLikeRef({ ...like, userId }), (node) => change({ liked: node.val() === true })));
    };

    async function read(): Promise<void> {
      const mode = getWriteMode('chat');
      const target = likeApiTarget({ collection, idLike: id })?.target;
      if (!target || !shouldReadMysql(mode) || !isAccountSignedIn()) return listen();
      // Nobody has to be asked who likes what nobody likes.
      const status = isUnliked
        ? null
        : await getLikeStatus(target).catch((error: unknown) => {
            recordFailureThrottled('likes:chat-status', error);
            return null;
          });
      // The cleanup may have run during the wait. Listeners added after it would never be stopped.
      if (isOver) return undefined;
      // With "mysql" the service rules even without an answer, and the count given by the message
      // stays. Otherwise an answer of 0 likes and not liked is too little to go by, and the nodes
      // are heard.
      isServiceRuling.current = mode === 'mysql' || Boolean(status && (status.liked || status.like_count > 0));
      if (!isServiceRuling.current) return listen();
      return status ? change(fromStatus(status)) : undefined;
    }

    // A message gone again within the pause has its timer cleared and causes no request.
    const timer = setTimeout(() => void read(), LOOK_PAUSE);
    return () => {
      isOver = true;
      clearTimeout(timer);
      for (const stop of stops) stop();
    };
  }, [collection, idCollection, id, userId, isUnliked]);

  useEffect(() => {
    // While the nodes are listened to they supply the count, and likeCount is left aside.
    if (likeCount === undefined || !isServiceRuling.current || isToggling.current) return;
    setLike((like) => ({ ...like, count: toCount(likeCount) }));
  }, [likeCount]);

  const onToggle = useCallback(async (): Promise<boolean> => {
    // A second press during a running toggle changes nothing and gets false.
    if (!userId || isToggling.current) return false;
    isToggling.current = true;
    const next = !liked;
    const step = next ? 1 : -1;
    // With 4 likes and none by the user this shows 5 and liked; a failure takes the same step back
    // to 4.
    setLike((like) => ({ count: toCount(like.count + step), liked: next }));
    let status: LikeStatus | null = null;
    const target = isAccountSignedIn() ? likeApiTarget({ collection, idLike: id })?.target : undefined;
    // The write starts here, once, because its one promise serves both toFirebase and tellLike.
    const inNodes = shouldWriteFirebase(getWriteMode('chat'))
      ? writtenOrKept(writeLike({ collection, id: idCollection, idLike: id, userId }, next))
      : undefined;
    const { ok } = await writeUserData('chat', {
      toFirebase: inNodes && (() => inNodes),
      toMysql: target && (async () => (status = await tellLike(target, next, inNodes))),
    });
    if (!ok) setLike((like) => ({ count: toCount(like.count - step), liked: !next }));
    else if (status) {
      // From now on a new likeCount is taken over, even if the nodes were the source so far.
      isServiceRuling.current = true;
      setLike(fromStatus(status));
    }
    isToggling.current = false;
    return ok;
  }, [collection, idCollection, id, userId, liked]);

  return { count, liked, onToggle, canLike: userId !== null };
}
