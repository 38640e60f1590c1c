import { useAtomValue } from 'jotai';
import { useCallback, useEffect } from 'react';
import { useIsSeen } from '@/core/hooks';
import { liveRoom, WINDOW } from './room/liveRoom';
import type { ChatRoomId } from './state';
import { useChatDisabled } from './useChatAccess';

type ChatOptions = ChatRoomId & {
  /** How many older messages come at once; 0 reads nothing. */
  sliceChat?: number;
  /** Also for visitors, and while chat is switched off. */
  preview?: boolean;
};

/** A room's newest messages, kept up to date while somebody sees the caller; `onNext` adds older ones. */
export function useChat({ idCollection, collection, sliceChat = 20, preview = false }: ChatOptions) {
  const { isChatDisabled, isChatLock } = useChatDisabled();
  const isAsked = preview || !(isChatDisabled || isChatLock);
  const isRead = sliceChat > 0 && isAsked;
  const isLive = useIsSeen() && isRead;
  const room = liveRoom({ idCollection, collection });
  const { items: chat, loading, isKnown, hasMore } = useAtomValue(room.state);

  useEffect(() => (isLive ? room.enter(WINDOW) : undefined), [isLive, room]);

  const onNext = useCallback(async () => {
    if (isRead) await room.loadOlder(sliceChat);
  }, [isRead, room, sliceChat]);

  return {
    idCollection,
    collection,
    chat,
    loading: isLive && loading,
    /** What the room holds, as far as anybody may ask. */
    isKnown: isKnown || !isAsked,
    hasMore,
    onNext,
    addReader: room.addReader,
  };
}
