import type { NavigatorScreenParams } from '@react-navigation/native';
import type { AccountScreens } from '@/account/feature';
import type { OnboardingScreens } from '@/onboarding/feature';
import type { EventsScreens, EventsTabs } from '@/events/feature';
import type { BoxersScreens, BoxersTabs } from '@/boxers/feature';
import type { NewsScreens, NewsTabs } from '@/news/feature';
import type { ChatScreens, ChatTabs } from '@/chat/feature';
import type { CommentsScreens } from '@/comments/feature';
import type { NotificationsScreens } from '@/notifications/feature';
import type { PlacesScreens } from '@/places/feature';
import type { ScorecardsScreens } from '@/scorecards/feature';
import type { HubScreens, HubTabs } from '@/hub/feature';
import type { ShopScreens } from '@/shop/feature';
import type { AdminScreens } from '@/admin/feature';

export type BottomRoutes = EventsTabs & BoxersTabs & NewsTabs & ChatTabs & HubTabs;

/** The root stack's own routes, and those that the features bring. */
export type AppRoutes = {
  Empty: { checkNavigate: boolean };
  BottomNavigator: NavigatorScreenParams<BottomRoutes> | undefined;
} & AccountScreens &
  OnboardingScreens &
  EventsScreens &
  BoxersScreens &
  NewsScreens &
  ChatScreens &
  CommentsScreens &
  NotificationsScreens &
  PlacesScreens &
  ScorecardsScreens &
  HubScreens &
  ShopScreens &
  AdminScreens;

export type AppRouteName = keyof AppRoutes;
