import { useAtomValue } from 'jotai';
import { useCallback, useEffect } from 'react';
import { liveRoom } from './messages/liveRoom';
import { chatState, type ChatRoomId } from './state';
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
  const isRead = sliceChat > 0 && (preview || !(isChatDisabled || isChatLock));
  const { chat, synced, isKnown, hasMore } = useAtomValue(chatState({ idCollection, collection }));

  useEffect(
    () => (isRead ? liveRoom({ idCollection, collection }).enter() : undefined),
    [isRead, idCollection, collection],
  );

  const onNext = useCallback(async () => {
    if (isRead) await liveRoom({ idCollection, collection }).loadOlder(sliceChat);
  }, [isRead, idCollection, collection, sliceChat]);

  return { idCollection, collection, chat, loading: isRead && !synced, isKnown, hasMore, onNext };
}
