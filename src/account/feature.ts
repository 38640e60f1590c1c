/*
 * Describes the account screens to the app: the address of each, what it takes and how it is
 * loaded, together with the upkeep that runs in the background. Screen code is imported inside
 * functions, so that loading this description does not pull it in.
 */
import type { ChatScreens, ChatTabs } from '@/chat/feature';
import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import { isLinkSegment, isLinkText } from '@/core/utils';
import { AccountUpkeep } from './upkeep/AccountUpkeep';

/** Where somebody wanted to go who had to sign in first. */
export type SignInRedirect =
  | { screen: 'LiveChat'; params: ChatScreens['LiveChat'] }
  | { screen: 'Chat'; params?: ChatTabs['Chat'] };

/**
 * A param type that allows undefined lets a screen be opened without any; UserProfile cannot do
 * without its user.
 */
type AccountScreens = {
  SignIn: { redirect?: SignInRedirect } | undefined;
  AppleRelayEmail: undefined;
  MagicLinkSignIn: { token?: string } | undefined;
  UserProfile: { userId: string };
};

/**
 * Without as const the animation would be typed as any string, not as this one name.
 */
const fromBelow = { animation: 'slide_from_bottom' } as const;

export const account: Feature<AccountScreens> = {
  routes: {
    SignIn: {
      path: 'sign-in',
      isWebPage: false,
      screen: lazyScreen(async () => (await import('./signIn/SignIn')).SignIn),
      options: fromBelow,
    },
    AppleRelayEmail: {
      path: 'apple-relay-email',
      isWebPage: false,
      screen: lazyScreen(async () => (await import('./signIn/AppleRelayEmail')).AppleRelayEmail),
      options: fromBelow,
    },
    MagicLinkSignIn: {
      path: { path: 'magic-link', alias: ['android/auth/magic-link'] },
      isWebPage: true,
      linkParams: { token: isLinkText },
      screen: lazyScreen(async () => (await import('./signIn/MagicLinkSignIn')).MagicLinkSignIn),
      options: fromBelow,
    },
    UserProfile: {
      path: 'user/:userId',
      isWebPage: true,
      linkParams: { userId: isLinkSegment },
      screen: lazyScreen(async () => (await import('./profile/UserProfile')).UserProfile),
    },
  },
  tabs: {},
  Background: AccountUpkeep,
};
