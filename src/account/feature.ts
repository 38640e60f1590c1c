import type { Feature } from '@/components/screens/feature';
import { plainScreen } from '@/components/screens/plainScreen';
import { AccountUpkeep } from './upkeep/AccountUpkeep';

export type AccountScreens = {
  SignIn: { redirect?: { screen: 'LiveChat' | 'Chat'; params?: Record<string, unknown> } } | undefined;
  AppleRelayEmail: undefined;
  MagicLinkSignIn: { token?: string } | undefined;
  UserProfile: { userId: string };
};

export const account: Feature<AccountScreens> = {
  routes: {
    SignIn: { screen: plainScreen('signIn.title'), options: { animation: 'slide_from_bottom' } },
    AppleRelayEmail: { screen: plainScreen('signIn.title'), options: { animation: 'slide_from_bottom' } },
    MagicLinkSignIn: { screen: plainScreen('signIn.magicLink.title'), options: { animation: 'slide_from_bottom' } },
    UserProfile: { screen: plainScreen('userProfile.title') },
  },
  tabs: {},
  Background: AccountUpkeep,
};
