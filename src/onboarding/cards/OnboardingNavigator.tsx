import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { useEffect, useState } from 'react';
import { ScreenFrame } from '@/components/screens/ScreenFrame';
import { useConfigString } from '@/core/hooks';
import { IDFA } from '@/core/utils';
import type { OnboardingRoutes } from '../feature';
import { GetStarted } from './GetStarted';
import { Languages } from './Languages';
import { OnboardingLocation } from './OnboardingLocation';
import { OnboardingNotifications } from './OnboardingNotifications';
import { getInitialOnboardingRoute } from './openNextCard';

const Stack = createStackNavigator<OnboardingRoutes>();

const screenOptions: StackNavigationOptions = {
  headerShown: false,
  gestureEnabled: false,
  animation: 'slide_from_right',
  cardStyle: { flex: 1 },
};

/** Asks for advertising tracking at the first card, unless remote configuration wants it later or never. */
function useTrackingQuestion(): void {
  const idfaShow = useConfigString('idfaShow');
  useEffect(() => {
    if (idfaShow === 'first') void IDFA({ duringLaunch: true });
  }, [idfaShow]);
}

/** The cards of the first launch; each takes the place of the one before. */
export function OnboardingNavigator() {
  const [initialRouteName] = useState(getInitialOnboardingRoute);
  useTrackingQuestion();
  return (
    <Stack.Navigator
      initialRouteName={initialRouteName}
      screenOptions={screenOptions}
      // A card that slides away takes no second press.
      screenLayout={({ children }) => <ScreenFrame>{children}</ScreenFrame>}
    >
      <Stack.Screen name="Languages" component={Languages} options={{ animation: 'slide_from_bottom' }} />
      <Stack.Screen name="GetStarted" component={GetStarted} />
      <Stack.Screen name="Notifications" component={OnboardingNotifications} />
      <Stack.Screen name="Location" component={OnboardingLocation} />
    </Stack.Navigator>
  );
}
