import { useCallback, useEffect, useMemo, useState } from 'react';
import { second } from '@/core/times';
import { messageKey, type RoomMessage } from './roomMessages';

const LONGEST = 2 * second;

const begin = (messages: RoomMessage[], turn = 0) => ({ turn, keys: new Set(messages.map(messageKey)), isOver: false });

/**
 * What comes while a list is on its way to its end would leave it further up, so it waits until the list is there. What
 * was taken away goes at once; with all of it gone, another list begins, whose key `turn` is.
 */
export function usePlacing(all: RoomMessage[]) {
  const [placing, setPlacing] = useState(() => begin(all));
  const { turn, keys, isOver: isPlaced } = placing;
  const messages = useMemo(
    () => (isPlaced ? all : all.filter((message) => keys.has(messageKey(message)))),
    [all, isPlaced, keys],
  );
  if (all.length && !messages.length) setPlacing(begin(all, turn + 1));

  const end = useCallback(() => setPlacing((now) => (now.turn === turn ? { ...now, isOver: true } : now)), [turn]);
  // Nobody sees a list that never says that it is ready, or somebody touched it before.
  useEffect(() => {
    const timer = setTimeout(end, LONGEST);
    return () => clearTimeout(timer);
  }, [end]);
  return { messages, turn, isPlaced, end };
}
