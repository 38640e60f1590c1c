import { userIsSignInSelect } from '@/core/shared/authState';
import { navigationContainerRef } from '@/core/shared/navigation';
import { store } from '@/core/store';

export type EventChat = {
  title: string;
  /** The room: the event's uuid, or its id when it has none. */
  idCollection: string;
  /** When the room stops taking messages. */
  hideInputTime?: Date;
};

/** Opens an event's room in the Chat tab; visitors without an account come by the sign-in. */
function openEventChat({ title, idCollection, hideInputTime }: EventChat): void {
  if (!navigationContainerRef.isReady()) return;
  const params = { roomId: idCollection, title, hideInputTime: hideInputTime?.getTime(), openedAt: Date.now() };
  if (store.get(userIsSignInSelect)) navigationContainerRef.navigate('BottomNavigator', { screen: 'Chat', params });
  else navigationContainerRef.navigate('SignIn', { redirect: { screen: 'Chat', params } });
}

export const useOpenEventChat = (): ((chat: EventChat) => void) => openEventChat;
