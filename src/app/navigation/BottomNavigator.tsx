/*
 * Draws the bottom tabs from the shared `tabs` list, each within its own frame, error boundary and
 * sheet host, so that an error in one tab stays in that tab. `Prepared` decides whether a tab that
 * nobody has opened runs. `TabBar` stands in for the library's bar and sends `tabPress` itself,
 * and the listener here answers it for a tab that is pressed again.
 */
import { createBottomTabNavigator, type BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { CommonActions } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '@/components/ErrorBoundary';
import { BrokenScreen } from '@/components/screens/BrokenScreen';
import { ForNextPerson } from '@/components/screens/ForNextPerson';
import { SheetHost } from '@/components/screens/SheetHost';
import { TabFrame, tabsLayout } from '@/components/screens/TabFrame';
import type { BottomRoutes } from '@/core/shared/routes';
import { Prepared } from './Prepared';
import { TabBar } from './TabBar';
import { tabs } from './tabs';

const Tab = createBottomTabNavigator<BottomRoutes>();

/**
 * Kept outside the component, so the navigator gets the same function at each render.
 */
const renderTabBar = ({ state, insets, navigation }: BottomTabBarProps) => (
  <TabBar state={state} insets={insets} navigation={navigation} />
);

export function BottomNavigator() {
  return (
    <View style={styles.fill}>
      <Tab.Navigator
        initialRouteName="Home"
        backBehavior="none"
        screenOptions={{ headerShown: false }}
        tabBar={renderTabBar}
        layout={tabsLayout}
      >
        {tabs.map(({ route, screen, runsUnopened = false, pressedAgain }) => (
          <Tab.Screen
            key={route}
            name={route}
            component={screen}
            layout={({ children, route: { params } }) => (
              <TabFrame>
                <ErrorBoundary subject={params} fallback={(retry) => <BrokenScreen onRetry={retry} />}>
                  <SheetHost subject={params}>
                    <ForNextPerson>
                      <Prepared runs={runsUnopened}>{children}</Prepared>
                    </ForNextPerson>
                  </SheetHost>
                </ErrorBoundary>
              </TabFrame>
            )}
            listeners={({ navigation }) => ({
              tabPress(event) {
                // A tab without `pressedAgain`, or one not in front yet, is left to `TabBar`,
                // which then navigates to it.
                if (!pressedAgain || !navigation.isFocused()) return;
                // `TabBar` reads this as `defaultPrevented` and leaves out its navigate.
                event.preventDefault();
                // The new params reach the screen that is open already, which stays mounted.
                navigation.dispatch(CommonActions.setParams(pressedAgain()));
              },
            })}
          />
        ))}
      </Tab.Navigator>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { width: '100%', height: '100%', flex: 1 } });
