/*
 * Declares what chat adds to the app: a route for live rooms, the Chat tab and the preview on
 * event pages.
 */
import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import { isRecordId } from '@/core/utils';
import { icons } from '@/theme/icons';
import { RoomPreview } from './RoomPreview';
import { GeneralChatScreen } from './tab/GeneralChatScreen';

/**
 * All are optional, and the tab may also be opened without any, as the Home tab's card does.
 */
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

/**
 * The live room's screen is imported only when it is needed, while the tab's screen is loaded
 * along with this module. Of the tab's parameters, links list just the two ids, each with a check.
 */
export const chat: Feature<ChatScreens, ChatTabs> = {
  routes: {
    LiveChat: {
      screen: lazyScreen(async () => (await import('./room/LiveChatScreen')).LiveChatScreen),
      isOpen: ({ canEnterChat }) => canEnterChat,
    },
  },
  tabs: {
    Chat: {
      screen: GeneralChatScreen,
      name: 'chat',
      order: 50,
      Icon: icons.Chat,
      path: 'chat',
      linkParams: { roomId: isRecordId, focusMessageId: isRecordId },
    },
  },
  eventPage: { chatPreview: RoomPreview },
};
