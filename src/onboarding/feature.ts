import type { NavigatorScreenParams } from '@react-navigation/native';
import type { Feature } from '@/components/screens/feature';
import { plainScreen } from '@/components/screens/plainScreen';

/** The cards of the first launch. */
export type OnboardingRoutes = {
  Languages: undefined;
  GetStarted: undefined;
  Notifications: undefined;
  Location: undefined;
};
export type UserSurveyRoutes = {
  Congratulations: undefined;
  Rates: undefined;
  Advices: undefined;
  ThankYou: undefined;
};

export type OnboardingScreens = {
  OnboardingNavigator: NavigatorScreenParams<OnboardingRoutes> | undefined;
  VersionUpgrade: { preview?: 'soft' | 'force' } | undefined;
  UserSurveyNavigator: NavigatorScreenParams<UserSurveyRoutes> | undefined;
};

export const onboarding: Feature<OnboardingScreens> = {
  routes: {
    OnboardingNavigator: { screen: plainScreen() },
    VersionUpgrade: {
      screen: plainScreen(),
      options: ({ params }) => ({
        animation: 'fade',
        gestureEnabled: Boolean(params && 'preview' in params && params.preview),
      }),
    },
    UserSurveyNavigator: { screen: plainScreen('userSurvey.title') },
  },
  tabs: {},
};
