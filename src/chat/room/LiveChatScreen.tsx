import { useAppRoute } from '@/core/shared/navigation';
import { LiveChat } from './LiveChat';
import { useIsRoomClosed } from './useIsRoomClosed';

/** One room on a screen of its own. */
export function LiveChatScreen() {
  const { title, collection, idCollection, hideInputTime } = useAppRoute<'LiveChat'>().params;
  // From the address bar it is a text.
  const closing = hideInputTime === undefined ? undefined : new Date(hideInputTime);
  const isClosed = useIsRoomClosed(closing?.getTime());
  return (
    <LiveChat
      title={title}
      collection={collection}
      idCollection={idCollection}
      hideInputTime={closing}
      hideInput={isClosed}
    />
  );
}
