import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { CHAT_PREVIEW_POOL } from './ChatPreviewMessages';
import type { ChatRoomId } from './state';
import { useChat } from './useChat';

/** A room's newest messages for a preview. While another screen is open it stays as it was, and asks for nothing. */
export function usePreviewChat(room: ChatRoomId) {
  const isSeen = useIsFocused();
  const { chat, loading, isKnown } = useChat({ ...room, sliceChat: isSeen ? CHAT_PREVIEW_POOL : 0, preview: true });
  const [held, setHeld] = useState(chat);
  if (isSeen && held !== chat) setHeld(chat);
  return { messages: isSeen ? chat : held, loading, isKnown };
}
