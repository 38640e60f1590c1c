import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { ReactElement } from 'react';
import { TabFrame, tabsLayout } from '@/components/screens/TabFrame';
import { useLazyTabs } from '@/components/screens/useLazyTabs';
import type { FightsRoutes } from '../feature';
import { Fights } from './Fights';
import { FightsHeader, FightsHeaderAnimation } from './FightsHeader';

const Tab = createBottomTabNavigator<FightsRoutes>();

const UpcomingFights = () => <Fights type="upcoming" />;
const PastFights = () => <Fights type="past" />;

const NO_BAR = () => null;
const renderTab = ({ children }: { children: ReactElement }) => <TabFrame>{children}</TabFrame>;

/** The events tab: two lists under one header, whose switch takes the place of a tab bar. */
export function FightsNavigator() {
  return (
    <FightsHeaderAnimation>
      <FightsHeader />
      <Tab.Navigator
        initialRouteName="UpcomingFights"
        backBehavior="none"
        screenOptions={{ headerShown: false, lazy: useLazyTabs() }}
        tabBar={NO_BAR}
        layout={tabsLayout}
        screenLayout={renderTab}
      >
        <Tab.Screen name="UpcomingFights" component={UpcomingFights} />
        <Tab.Screen name="PastFights" component={PastFights} />
      </Tab.Navigator>
    </FightsHeaderAnimation>
  );
}
