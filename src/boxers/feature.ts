import type { NavigatorScreenParams } from '@react-navigation/native';
import type { Feature } from '@/components/screens/feature';
import { plainScreen, plainTab } from '@/components/screens/plainScreen';
import type { BoxersData } from '@/services/records';

export type BoxerRouteParams = Partial<BoxersData> & { id?: number | string };

export type BoxersRoutes = { P4PBoxers: undefined; AllBoxers: undefined };

export type BoxersScreens = { BoxerProfile: BoxerRouteParams; BoxersFilters: undefined };
export type BoxersTabs = { BoxersNavigator: NavigatorScreenParams<BoxersRoutes> | undefined };

export const boxers: Feature<BoxersScreens, BoxersTabs> = {
  routes: {
    BoxerProfile: { screen: plainScreen('boxerProfile.title') },
    BoxersFilters: { screen: plainScreen('boxers.filters.title') },
  },
  tabs: { BoxersNavigator: plainTab('tabs.boxers') },
};
