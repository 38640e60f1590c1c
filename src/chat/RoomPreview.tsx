import { ChatPreviewMessages, CHAT_PREVIEW_POOL } from './ChatPreviewMessages';
import type { ChatRoomId } from './state';
import { useChat } from './useChat';

/** A room's newest messages on the page of its event. */
export function RoomPreview({ emptyLabel, ...room }: ChatRoomId & { emptyLabel: string }) {
  const { chat, loading } = useChat({ ...room, sliceChat: CHAT_PREVIEW_POOL, preview: true });
  return (
    <ChatPreviewMessages messages={chat} loading={loading} emptyLabel={emptyLabel} compactName showSource={false} />
  );
}
