/*
 * Opens a live chat from a button with fixed arguments, so each press asks for the same room,
 * `test` in the collection `chat`.
 */
import { useOpenLiveChat } from '@/chat/openLiveChat';
import { ButtonTitleSecondary } from '@/components/buttons';
import { icons } from '@/theme/icons';

/** Opens a chat room that belongs to nothing. */
export function ChatButton() {
  const openLiveChat = useOpenLiveChat();
  return (
    <ButtonTitleSecondary
      Icon={icons.Chat}
      title="Test Chat"
      onPress={() => openLiveChat({ title: 'Test Chat', collection: 'chat', idCollection: 'test' })}
    />
  );
}
