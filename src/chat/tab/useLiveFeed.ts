/*
 * Gathers the newest messages of the given rooms into one array, each with the source it came
 * from. An effect enters the rooms while the screen is seen; a derived atom reads their state even
 * when it isn't. Both start over when `events` is a new array.
 */
import { atom, useAtomValue } from 'jotai';
import { useEffect, useMemo } from 'react';
import { useIsSeen } from '@/core/hooks';
import type { Message } from '@/services/records';
import { liveRoom, WINDOW } from '../room/liveRoom';
import type { FeedMessage } from '../room/roomMessages';
import type { LiveChatEvent } from './liveChatEvents';

const roomOf = ({ roomId }: LiveChatEvent) => ({ collection: 'chat', idCollection: roomId });

/** The newest messages of other rooms, for the general one; each stays the same record until its message changes. */
export function useLiveFeed(events: LiveChatEvent[]): FeedMessage[] {
  const isSeen = useIsSeen();
  useEffect(() => {
    if (!isSeen) return undefined;
    const leave = events.map((event) => liveRoom(roomOf(event)).enter(WINDOW));
    return () => leave.forEach((leaveRoom) => leaveRoom());
  }, [isSeen, events]);

  const feed = useMemo(() => {
    // Keyed by the message object, so an unchanged message gives the same record whenever the atom
    // recomputes, and a replaced one can be collected. New events bring a new map, or records
    // would keep an old title or end.
    const made = new WeakMap<Message, FeedMessage>();
    const toFeed = (message: Message, { roomId, title, hideInputTime }: LiveChatEvent): FeedMessage => {
      const source = { idCollection: roomId, title, hideInputTime, messageId: message.id };
      const known = made.get(message) ?? { ...message, docCollection: 'chat', docIdCollection: roomId, source };
      made.set(message, known);
      return known;
    };
    return atom((get) =>
      events.flatMap((event) =>
        get(liveRoom(roomOf(event)).state)
          .items.slice(0, WINDOW)
          .map((message) => toFeed(message, event)),
      ),
    );
  }, [events]);
  return useAtomValue(feed);
}
