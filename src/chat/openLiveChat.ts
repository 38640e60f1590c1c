import { userIsSignInSelect } from '@/core/shared/authState';
import { navigationContainerRef } from '@/core/shared/navigation';
import { store } from '@/core/store';
import type { ChatScreens } from './feature';

/** Opens one room on a screen of its own; visitors without an account come by the sign-in. */
function openLiveChat(params: ChatScreens['LiveChat']): void {
  if (!navigationContainerRef.isReady()) return;
  if (store.get(userIsSignInSelect)) navigationContainerRef.navigate('LiveChat', params);
  else navigationContainerRef.navigate('SignIn', { redirect: { screen: 'LiveChat', params } });
}

export const useOpenLiveChat = (): ((params: ChatScreens['LiveChat']) => void) => openLiveChat;
