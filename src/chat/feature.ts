import type { Feature } from '@/components/screens/feature';
import { plainScreen, plainTab } from '@/components/screens/plainScreen';

export type ChatRouteParams = {
  roomId?: string;
  title?: string;
  hideInputTime?: number;
  focusMessageId?: string;
  openedAt?: number;
};

export type ChatScreens = {
  LiveChat: { title: string; collection: string; idCollection: string; hideInputTime?: Date | number };
};
export type ChatTabs = { Chat: ChatRouteParams | undefined };

export const chat: Feature<ChatScreens, ChatTabs> = {
  routes: {
    LiveChat: { screen: plainScreen('liveChat.event.title'), isOpen: ({ canEnterChat }) => canEnterChat },
  },
  tabs: { Chat: plainTab('tabs.chat') },
};
