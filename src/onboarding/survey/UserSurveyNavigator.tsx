/*
 * Hosts the survey's four steps in a stack under one shared title, and asks for the service's
 * survey when it opens. The steps don't wait for that answer: they show the questions in the atoms
 * and change when `loadSurvey` replaces them.
 */
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonBackRound } from '@/components/buttons';
import { ScreenFrame } from '@/components/screens/ScreenFrame';
import { TitleAutoResizing } from '@/components/titles';
import { runtime } from '@/platform/os';
import { createThemeStyles, useThemeStyles } from '@/theme';
import type { UserSurveyRoutes } from '../feature';
import { Advices } from './Advices';
import { Congratulations } from './Congratulations';
import { Rates } from './Rates';
import { loadSurvey } from './session';
import { ThankYou } from './ThankYou';
import { useSurveyText } from './useSurveyText';

const Stack = createStackNavigator<UserSurveyRoutes>();

/**
 * The steps have no header of their own, as the title above the stack serves them all.
 */
const screenOptions: StackNavigationOptions = {
  headerShown: false,
  animation: 'slide_from_right',
  cardStyle: { flex: 1 },
};

export function UserSurveyNavigator() {
  const styles = useThemeStyles(themeStyles);
  const textOf = useSurveyText();
  // Runs once for each mount, and leaves a survey of the service alone that is already in use,
  // such as one the launch prepared. `void` matters: an effect may return nothing but a cleanup
  // function, not a promise.
  useEffect(() => void loadSurvey(), []);
  return (
    <View style={styles.screen}>
      <TitleAutoResizing title={textOf('title')} leftChildren={<ButtonBackRound />} />
      <Stack.Navigator
        initialRouteName="Congratulations"
        screenOptions={screenOptions}
        detachInactiveScreens={runtime === 'native'}
        screenLayout={({ children }) => <ScreenFrame>{children}</ScreenFrame>}
      >
        <Stack.Screen name="Congratulations" component={Congratulations} options={{ animation: 'slide_from_bottom' }} />
        <Stack.Screen name="Rates" component={Rates} />
        <Stack.Screen name="Advices" component={Advices} />
        <Stack.Screen name="ThankYou" component={ThankYou} />
      </Stack.Navigator>
    </View>
  );
}

const themeStyles = createThemeStyles(({ background }) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: background } }),
);
