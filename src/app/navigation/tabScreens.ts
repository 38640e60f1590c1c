import type { ComponentType } from 'react';
import type { BottomRoutes } from '@/core/shared/routes';
import { PlainScreen } from './PlainScreen';

/** The tabs' screens; the ones still to come show a plain page. */
export const tabScreens: Record<keyof BottomRoutes, ComponentType> = {
  Home: PlainScreen,
  FightsNavigator: PlainScreen,
  Chat: PlainScreen,
  NewsList: PlainScreen,
  BoxersNavigator: PlainScreen,
  Menu: PlainScreen,
};
