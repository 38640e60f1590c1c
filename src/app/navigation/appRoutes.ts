import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import type { AppRouteName } from '@/core/shared/routes';
import { os } from '@/platform/os';
import { BottomNavigator } from './BottomNavigator';
import { Empty } from './Empty';
import { lazyScreen } from './lazyScreen';
import { PlainScreen } from './PlainScreen';

/** Who may open a route that not everybody has. */
export type RouteAccess = { isAdminUser: boolean; canEnterChat: boolean };

export type RouteEntry = {
  name: AppRouteName;
  screen: ComponentType;
  options?: StackNavigationOptions | ((route: { params?: object }) => StackNavigationOptions);
  isOpen?: (access: RouteAccess) => boolean;
};

const fade: StackNavigationOptions = { animation: 'fade' };
const fromBottom: StackNavigationOptions = { animation: 'slide_from_bottom' };
const forAdmins = ({ isAdminUser }: RouteAccess) => isAdminUser;

const Fight = lazyScreen(async () => ({ default: (await import('@/events/page/Fight')).Fight }));
const FightsFilter = lazyScreen(async () => ({
  default: (await import('@/events/list/filter/FightsFilter')).FightsFilter,
}));
const EventResults = lazyScreen(async () => ({ default: (await import('@/events/page/EventResults')).EventResults }));

/** The root stack, in the order of registration. */
export const appRoutes: RouteEntry[] = [
  { name: 'Empty', screen: Empty, options: fade },
  { name: 'OnboardingNavigator', screen: PlainScreen },
  {
    name: 'VersionUpgrade',
    screen: PlainScreen,
    options: ({ params }) => ({ ...fade, gestureEnabled: Boolean(params && 'preview' in params && params.preview) }),
  },
  { name: 'BottomNavigator', screen: BottomNavigator },
  { name: 'Fight', screen: Fight },
  { name: 'News', screen: PlainScreen },
  { name: 'Map', screen: PlainScreen },
  { name: 'MapBar', screen: PlainScreen, options: fromBottom },
  { name: 'MapBars', screen: PlainScreen },
  { name: 'QR', screen: PlainScreen },
  { name: 'Settings', screen: PlainScreen },
  { name: 'FightsFilter', screen: FightsFilter },
  { name: 'Shop', screen: PlainScreen },
  { name: 'ShopFilter', screen: PlainScreen },
  { name: 'Product', screen: PlainScreen },
  { name: 'BoxersFilters', screen: PlainScreen },
  { name: 'EventResults', screen: EventResults },
  { name: 'Notifications', screen: PlainScreen },
  { name: 'NotificationsRequest', screen: PlainScreen, options: fromBottom },
  { name: 'UserSurveyNavigator', screen: PlainScreen },
  { name: 'SignIn', screen: PlainScreen, options: fromBottom },
  { name: 'AppleRelayEmail', screen: PlainScreen, options: fromBottom },
  { name: 'MagicLinkSignIn', screen: PlainScreen, options: fromBottom },
  { name: 'Comments', screen: PlainScreen },
  { name: 'CommentsReply', screen: PlainScreen },
  { name: 'NotificationComment', screen: PlainScreen },
  { name: 'LiveChat', screen: PlainScreen, isOpen: ({ canEnterChat }) => canEnterChat },
  { name: 'BoxerProfile', screen: PlainScreen },
  { name: 'UserProfile', screen: PlainScreen },
  { name: 'AdminDashboard', screen: PlainScreen, isOpen: forAdmins },
  { name: 'NetworkLogger', screen: PlainScreen, isOpen: forAdmins },
  { name: 'YoutubeFrameAndroid', screen: PlainScreen, isOpen: () => os === 'android' },
  { name: 'MyScorecards', screen: PlainScreen },
  { name: 'HowToScore', screen: PlainScreen },
  { name: 'ScorecardsList', screen: PlainScreen },
];
