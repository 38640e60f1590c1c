import { useAtomValue } from 'jotai';
import { useCallback, useEffect } from 'react';
import { liveRoom, WINDOW } from './room/liveRoom';
import type { ChatRoomId } from './state';
import { useChatDisabled } from './useChatAccess';

type ChatOptions = ChatRoomId & {
  /** How many older messages come at once; 0 reads nothing. */
  sliceChat?: number;
  /** Also for visitors, and while chat is switched off. */
  preview?: boolean;
};

/** A room's newest messages, kept up to date while the caller is mounted; `onNext` adds older ones. */
export function useChat({ idCollection, collection, sliceChat = 20, preview = false }: ChatOptions) {
  const { isChatDisabled, isChatLock } = useChatDisabled();
  const isAsked = preview || !(isChatDisabled || isChatLock);
  const isRead = sliceChat > 0 && isAsked;
  const room = liveRoom({ idCollection, collection });
  const { items: chat, loading, isKnown, hasMore } = useAtomValue(room.state);

  useEffect(() => (isRead ? room.enter(WINDOW) : undefined), [isRead, room]);

  const onNext = useCallback(async () => {
    if (isRead) await room.loadOlder(sliceChat);
  }, [isRead, room, sliceChat]);

  return {
    idCollection,
    collection,
    chat,
    loading: isRead && loading,
    /** What the room holds, as far as anybody may ask. */
    isKnown: isKnown || !isAsked,
    hasMore,
    onNext,
  };
}
