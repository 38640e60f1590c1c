import { atom, useAtomValue } from 'jotai';
import { useEffect, useMemo, useState } from 'react';
import { times } from '@/core/times';
import { liveRoom } from '../room/liveRoom';
import type { LiveChatEvent } from './liveChatEvents';

/** Home waits as long for what stands above its readers. */
const PATIENCE = 5 * times.second;

/**
 * True until all live rooms have told their newest messages. Coming later, they would push those of the general room
 * away from who reads them.
 */
export function useIsFeedAwaited(events: LiveChatEvent[], areEventsKnown: boolean): boolean {
  const rooms = useMemo(
    () =>
      atom((get) =>
        events.every(({ roomId }) => !get(liveRoom({ collection: 'chat', idCollection: roomId }).state).loading),
      ),
    [events],
  );
  const areRoomsKnown = useAtomValue(rooms);
  const [isOver, setOver] = useState(false);
  if (!isOver && areEventsKnown && areRoomsKnown) setOver(true);
  useEffect(() => {
    const timer = setTimeout(() => setOver(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return !isOver;
}
