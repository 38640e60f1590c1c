import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import type { ReactElement } from 'react';
import { TabFrame, tabsLayout } from '@/components/screens/TabFrame';
import { useLazyTabs } from '@/components/screens/useLazyTabs';
import type { BoxersRoutes } from '../feature';
import { Boxers } from './Boxers';
import { BoxersHeader, BoxersHeaderAnimation } from './BoxersHeader';

const Tab = createBottomTabNavigator<BoxersRoutes>();

const P4PBoxers = () => <Boxers type="p4p" />;
const AllBoxers = () => <Boxers type="all" />;

const NO_BAR = () => null;
const renderTab = ({ children }: { children: ReactElement }) => <TabFrame>{children}</TabFrame>;

/** The boxers tab: the rankings and everybody under one header, whose switch takes the place of a tab bar. */
export function BoxersNavigator() {
  return (
    <BoxersHeaderAnimation>
      <BoxersHeader />
      <Tab.Navigator
        initialRouteName="P4PBoxers"
        backBehavior="none"
        screenOptions={{ headerShown: false, lazy: useLazyTabs() }}
        tabBar={NO_BAR}
        layout={tabsLayout}
        screenLayout={renderTab}
      >
        <Tab.Screen name="P4PBoxers" component={P4PBoxers} />
        <Tab.Screen name="AllBoxers" component={AllBoxers} />
      </Tab.Navigator>
    </BoxersHeaderAnimation>
  );
}
