import { atom, useAtomValue } from 'jotai';
import { useEffect, useMemo, useState } from 'react';
import { times } from '@/core/times';
import { liveRoom } from '../room/liveRoom';
import type { LiveChatEvent } from './liveChatEvents';

/** Home waits as long for what stands above its readers. */
const PATIENCE = 5 * times.second;

/**
 * True from the moment that the general room is chosen until all live rooms have told their newest messages. Coming
 * later, they would push those of the general room away from who reads them.
 */
export function useIsFeedAwaited(events: LiveChatEvent[], areEventsKnown: boolean, isChosen: boolean): boolean {
  const rooms = useMemo(
    () => events.map(({ roomId }) => liveRoom({ collection: 'chat', idCollection: roomId })),
    [events],
  );
  const areRoomsKnown = useAtomValue(
    useMemo(() => atom((get) => rooms.every(({ state }) => !get(state).loading)), [rooms]),
  );
  const [waiting, setWaiting] = useState({ isChosen, isOver: false, isUpToDate: false });
  if (waiting.isChosen !== isChosen) setWaiting({ isChosen, isOver: false, isUpToDate: false });
  else if (!waiting.isOver && waiting.isUpToDate && areRoomsKnown) setWaiting({ ...waiting, isOver: true });

  useEffect(() => {
    if (!isChosen || !areEventsKnown) return undefined;
    let isWaiting = true;
    void Promise.all(rooms.map((room) => room.isSeen() && room.catchUp())).then(() => {
      if (isWaiting) setWaiting((now) => ({ ...now, isUpToDate: true }));
    });
    return () => void (isWaiting = false);
  }, [isChosen, areEventsKnown, rooms]);
  useEffect(() => {
    if (!isChosen) return undefined;
    const timer = setTimeout(() => setWaiting((now) => ({ ...now, isOver: true })), PATIENCE);
    return () => clearTimeout(timer);
  }, [isChosen]);
  return isChosen && !waiting.isOver;
}
