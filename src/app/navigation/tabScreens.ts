import type { ComponentType } from 'react';
import { hasChatRoomsState } from '@/chat/state';
import type { BottomRoutes } from '@/core/shared/routes';
import { store } from '@/core/store';
import { FightsNavigator } from '@/events/list/FightsNavigator';
import { PlainScreen } from './PlainScreen';

/** The tabs' screens; the ones still to come show a plain page. */
export const tabScreens: Record<keyof BottomRoutes, ComponentType> = {
  Home: PlainScreen,
  FightsNavigator,
  Chat: PlainScreen,
  NewsList: PlainScreen,
  BoxersNavigator: PlainScreen,
  Menu: PlainScreen,
};

store.set(hasChatRoomsState, tabScreens.Chat !== PlainScreen);
