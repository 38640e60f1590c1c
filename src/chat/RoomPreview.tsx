import { ChatPreviewMessages } from './ChatPreviewMessages';
import type { ChatRoomId } from './state';
import { usePreviewChat } from './usePreviewChat';

/** A room's newest messages on the page of its event. */
export function RoomPreview({ emptyLabel, ...room }: ChatRoomId & { emptyLabel: string }) {
  return <ChatPreviewMessages {...usePreviewChat(room)} emptyLabel={emptyLabel} compactName showSource={false} />;
}
