/*
 * Draws the root stack from `appRoutes`, leaving out the routes whose `isOpen` refuses the present
 * admin flag and sign-in state. An action passes through `rootRouter` first, which may hold it
 * back or alter it before the stack's own router works out the next state. Each screen is wrapped
 * in a frame, an error boundary and a sheet host, the last two taking the route's params as their
 * subject.
 */
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { useAtomValue } from 'jotai';
import type { ComponentProps } from 'react';
import { ErrorBoundary } from '@/components/ErrorBoundary';
import { BrokenScreen } from '@/components/screens/BrokenScreen';
import { ForNextPerson } from '@/components/screens/ForNextPerson';
import { SheetHost } from '@/components/screens/SheetHost';
import { useAdminKeySelector } from '@/core/admin/flags';
import { userIsSignInSelect } from '@/core/shared/authState';
import type { AppRoutes } from '@/core/shared/routes';
import { runtime } from '@/platform/os';
import { appRoutes } from './appRoutes';
import { ScreenFrame } from '@/components/screens/ScreenFrame';

const Stack = createStackNavigator<AppRoutes>();

/**
 * Taken from the navigator's own props, so that the router below is checked against what the
 * navigator accepts.
 */
type StackRouter = NonNullable<ComponentProps<typeof Stack.Navigator>['UNSTABLE_router']>;

/**
 * Defaults only: the options of a route win over these, as the tabs do with an animation of
 * 'none'.
 */
const screenOptions: StackNavigationOptions = {
  headerShown: false,
  animation: 'slide_from_right',
  cardStyle: { flex: 1 },
};

/**
 * The route's own `staysAlone` is asked anew at each action, and only while nothing else is on the
 * stack. A route without that function, or a name that isn't in the list, counts as free to go.
 */
const staysAlone = ({ routes }: { routes: readonly { name: string }[] }): boolean =>
  routes.length === 1 && Boolean(appRoutes.find(({ name }) => name === routes[0]?.name)?.staysAlone?.());

/** `navigate` returns to a route that is open already; only `push` opens it once more. */
const rootRouter: StackRouter = (original) => ({
  getStateForAction: (state, action, options) => {
    // Returning the same state marks the action as handled with no change; null would mean that it
    // was not handled here.
    if (staysAlone(state)) return state;
    // Only a navigate by name is altered. With BottomNavigator, Fight and News open, `pop` makes a
    // navigate to BottomNavigator drop the two above it instead of adding a fourth route.
    const isNavigate = action.type === 'NAVIGATE' && action.payload && 'name' in action.payload;
    return original.getStateForAction(
      state,
      isNavigate ? { ...action, payload: { ...action.payload, pop: true } } : action,
      options,
    );
  },
});

/** The root stack: the launch flows, the tabs and every screen that opens over them. */
export function AppNavigator() {
  // When either of these values changes, the list is filtered again, and a route that falls out
  // can no longer be navigated to.
  const isAdminUser = useAdminKeySelector('isAdminUser');
  const canEnterChat = useAtomValue(userIsSignInSelect);
  return (
    // A browser would lay out every row of a hidden list again.
    <Stack.Navigator
      initialRouteName="Empty"
      screenOptions={screenOptions}
      detachInactiveScreens={runtime === 'native'}
      UNSTABLE_router={rootRouter}
      screenLayout={({ children, route }) => (
        <ScreenFrame>
          <ErrorBoundary subject={route.params} fallback={(retry) => <BrokenScreen hasBack onRetry={retry} />}>
            <SheetHost subject={route.params}>
              {/* Each tab sees to it itself. */}
              {route.name === 'BottomNavigator' ? children : <ForNextPerson>{children}</ForNextPerson>}
            </SheetHost>
          </ErrorBoundary>
        </ScreenFrame>
      )}
    >
      {appRoutes
        .filter(({ isOpen }) => !isOpen || isOpen({ isAdminUser, canEnterChat }))
        .map(({ name, screen, options }) => (
          <Stack.Screen
            key={name}
            name={name}
            component={screen}
            options={typeof options === 'function' ? ({ route }) => options(route) : options}
            initialParams={name === 'Empty' ? { checkNavigate: false } : undefined}
          />
        ))}
    </Stack.Navigator>
  );
}
