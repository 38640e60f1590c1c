import { useAppRoute } from '@/core/shared/navigation';
import { LiveChat } from './LiveChat';

/** One room on a screen of its own. */
export function LiveChatScreen() {
  const { title, collection, idCollection, hideInputTime } = useAppRoute<'LiveChat'>().params;
  return (
    <LiveChat
      title={title}
      collection={collection}
      idCollection={idCollection}
      // From the address bar it is a text.
      hideInputTime={hideInputTime === undefined ? undefined : new Date(hideInputTime).getTime()}
    />
  );
}
