import { useState } from 'react';
import { useIsSeen } from '@/core/hooks';
import type { ChatRoomId } from './state';
import { useChat } from './useChat';

/** A room's newest messages for a preview. While nobody sees it, it stays as it was. */
export function usePreviewChat(room: ChatRoomId) {
  const isSeen = useIsSeen();
  const { chat, loading, isKnown } = useChat({ ...room, preview: true });
  const [held, setHeld] = useState(chat);
  if (isSeen && held !== chat) setHeld(chat);
  return { messages: isSeen ? chat : held, loading, isKnown };
}
