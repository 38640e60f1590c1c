/*
 * Holds the one reference through which code outside React components moves between screens, and
 * gives components typed access to their navigation and route. The hooks come in pairs, one pair
 * for each navigator's route table, and differ only in their types.
 */
import {
  createNavigationContainerRef,
  useNavigation,
  useRoute,
  type NavigationProp,
  type RouteProp,
} from '@react-navigation/native';
import type { BottomTabNavigationProp } from '@react-navigation/bottom-tabs';
import type { StackNavigationProp } from '@react-navigation/stack';
import type { BoxersRoutes } from '@/boxers/feature';
import type { FightsRoutes } from '@/events/feature';
import type { OnboardingRoutes, UserSurveyRoutes } from '@/onboarding/feature';
import type { AppRoutes, BottomRoutes } from './routes';

export const navigationContainerRef = createNavigationContainerRef<AppRoutes>();

/** One screen back; a screen that was opened alone closes onto the tabs. */
export function navigationGoBack(): void {
  // Before the container is mounted and has a navigator there is nothing to go back in, so the
  // call does nothing.
  if (!navigationContainerRef.isReady()) return;
  // With nothing beneath the current screen, going back would have no effect. The reset replaces
  // the whole root stack with the tabs alone.
  if (navigationContainerRef.canGoBack()) navigationContainerRef.goBack();
  else navigationContainerRef.reset({ index: 0, routes: [{ name: 'BottomNavigator' }] });
}

export const useAppNavigation = () => useNavigation<StackNavigationProp<AppRoutes>>();
/**
 * The caller names the route, as in useAppRoute<'Empty'>(), and its params then include
 * checkNavigate. The name is a promise to the compiler; nothing compares it with the actual route
 * at run time.
 */
export const useAppRoute = <K extends keyof AppRoutes>() => useRoute<RouteProp<AppRoutes, K>>();

export const useBottomNavigation = () => useNavigation<BottomTabNavigationProp<BottomRoutes>>();
export const useBottomRoute = <K extends keyof BottomRoutes>() => useRoute<RouteProp<BottomRoutes, K>>();

/**
 * The general navigation type lacks stack methods such as push, unlike the stack type above.
 */
export const useFightsNavigation = () => useNavigation<NavigationProp<FightsRoutes>>();
export const useFightsRoute = <K extends keyof FightsRoutes>() => useRoute<RouteProp<FightsRoutes, K>>();

export const useBoxersNavigation = () => useNavigation<NavigationProp<BoxersRoutes>>();
export const useBoxersRoute = <K extends keyof BoxersRoutes>() => useRoute<RouteProp<BoxersRoutes, K>>();

export const useOnboardingNavigation = () => useNavigation<StackNavigationProp<OnboardingRoutes>>();
export const useOnboardingRoute = <K extends keyof OnboardingRoutes>() => useRoute<RouteProp<OnboardingRoutes, K>>();

export const useUserSurveyNavigation = () => useNavigation<StackNavigationProp<UserSurveyRoutes>>();
export const useUserSurveyRoute = <K extends keyof UserSurveyRoutes>() => useRoute<RouteProp<UserSurveyRoutes, K>>();
