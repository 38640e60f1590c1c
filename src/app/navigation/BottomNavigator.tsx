import { createBottomTabNavigator, type BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '@/components/ErrorBoundary';
import { BrokenScreen } from '@/components/screens/BrokenScreen';
import { TabFrame, tabsLayout } from '@/components/screens/TabFrame';
import type { BottomRoutes } from '@/core/shared/routes';
import { Prepared } from './Prepared';
import { TabBar } from './TabBar';
import { tabScreens } from './tabScreens';

const Tab = createBottomTabNavigator<BottomRoutes>();

/** Tabs that may run before anybody opens them: they ask for little, and count nothing as seen. */
const RUNNING = new Set<keyof BottomRoutes>(['FightsNavigator', 'BoxersNavigator']);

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
        screenLayout={({ children, route }) => (
          <TabFrame>
            <ErrorBoundary subject={route.params} fallback={(retry) => <BrokenScreen onRetry={retry} />}>
              <Prepared runs={RUNNING.has(route.name)}>{children}</Prepared>
            </ErrorBoundary>
          </TabFrame>
        )}
      >
        <Tab.Screen name="Home" component={tabScreens.Home} />
        <Tab.Screen name="FightsNavigator" component={tabScreens.FightsNavigator} />
        <Tab.Screen name="Chat" component={tabScreens.Chat} />
        <Tab.Screen
          name="NewsList"
          component={tabScreens.NewsList}
          listeners={({ navigation }) => ({
            // Pressed once more, the tab takes its reader back to the top.
            tabPress(event) {
              if (!navigation.isFocused()) return;
              event.preventDefault();
              navigation.setParams({ scrollFeedToTop: Date.now() });
            },
          })}
        />
        <Tab.Screen name="BoxersNavigator" component={tabScreens.BoxersNavigator} />
        <Tab.Screen name="Menu" component={tabScreens.Menu} />
      </Tab.Navigator>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { width: '100%', height: '100%', flex: 1 } });
