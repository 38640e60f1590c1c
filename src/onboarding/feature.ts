/*
 * Gathers onboarding into one `Feature` object: three root screens with their URL paths, a
 * background component, an overlay that is set on iOS alone, and the checks that tell a launch
 * what is due. The first-launch cards are imported directly, while the upgrade and survey screens
 * are fetched by a dynamic import. The checks are functions, so stored progress and the upgrade
 * decision are read when they are called and not when this module loads.
 */
import type { NavigatorScreenParams } from '@react-navigation/native';
import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import { os } from '@/platform/os';
import { OnboardingNavigator } from './cards/OnboardingNavigator';
import { AnyipConsentPrompt } from './consent/AnyipConsentPrompt';
import { PartnerSDKGate } from './consent/PartnerSDKGate';
import { isOnboardingCompleted } from './onboardingProgress';
import { isSurveyDue } from './survey/session';
import { getVersionUpgradeDecision } from './versionUpgrade';

/** The cards of the first launch. */
export type OnboardingRoutes = {
  Languages: undefined;
  GetStarted: undefined;
  Notifications: undefined;
  Location: undefined;
};
/**
 * The survey's own stack is typed with these. No step takes params: the questions and answers
 * travel through the atoms in `state.ts`.
 */
export type UserSurveyRoutes = {
  Congratulations: undefined;
  Rates: undefined;
  Advices: undefined;
  ThankYou: undefined;
};

type OnboardingScreens = {
  OnboardingNavigator: NavigatorScreenParams<OnboardingRoutes> | undefined;
  VersionUpgrade: { preview?: 'soft' | 'force' } | undefined;
  UserSurveyNavigator: NavigatorScreenParams<UserSurveyRoutes> | undefined;
};

export const onboarding: Feature<OnboardingScreens> = {
  routes: {
    // Nobody's first impression waits for more code.
    OnboardingNavigator: {
      isWebPage: false,
      path: {
        path: 'onboarding',
        screens: {
          Languages: 'languages',
          GetStarted: 'get-started',
          Location: 'location',
          Notifications: 'notifications',
        },
      },
      screen: OnboardingNavigator,
    },
    VersionUpgrade: {
      path: 'version-upgrade',
      isWebPage: false,
      screen: lazyScreen(async () => (await import('./upgrade/VersionUpgrade')).VersionUpgrade),
      // Swiping back works for a preview alone. Opened without params, the screen has the gesture
      // turned off.
      options: ({ params }) => ({
        animation: 'fade',
        gestureEnabled: Boolean(params && 'preview' in params && params.preview),
      }),
      // A 'soft' upgrade leaves this false.
      staysAlone: () => getVersionUpgradeDecision().mode === 'force',
    },
    UserSurveyNavigator: {
      path: 'user-survey',
      isWebPage: false,
      screen: lazyScreen(async () => (await import('./survey/UserSurveyNavigator')).UserSurveyNavigator),
    },
  },
  tabs: {},
  Background: PartnerSDKGate,
  Overlay: os === 'ios' ? AnyipConsentPrompt : undefined,
  launch: {
    // Both 'soft' and 'force' count as due.
    isVersionUpgradeDue: () => getVersionUpgradeDecision().mode !== 'none',
    // A flag that was never stored counts as not completed, so a fresh install is due.
    isOnboardingDue: () => !isOnboardingCompleted(),
    isSurveyDue,
  },
};
