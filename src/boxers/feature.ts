/*
 * Describes the boxers' part of the app to the navigation: two screens, one tab and the division
 * pills that other pages can show through a slot. The screens load their code through `import()`
 * when they are needed, while the tab's navigator is imported directly.
 */
import type { NavigatorScreenParams } from '@react-navigation/native';
import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import { isRecordId } from '@/core/utils';
import type { BoxerAttributes, BoxersData } from '@/services/records';
import { icons } from '@/theme/icons';
import { BoxersFiltersNew } from './filter/BoxersFiltersNew';
import { BoxersNavigator } from './list/BoxersNavigator';

/** A boxer as a list knows it, or just the id from a link (text) or another page. */
type BoxerRouteParams = Partial<BoxersData> & Partial<Omit<BoxerAttributes, 'id'>> & { id?: number | string };

/**
 * `undefined` means that the route takes no parameters.
 */
export type BoxersRoutes = { P4PBoxers: undefined; AllBoxers: undefined };

/**
 * These two types tie the object below to its parameters: a screen or tab added there needs its
 * entry here.
 */
type BoxersScreens = { BoxerProfile: BoxerRouteParams; BoxersFilters: undefined };
type BoxersTabs = { BoxersNavigator: NavigatorScreenParams<BoxersRoutes> | undefined };

/**
 * The profile's `:id` comes out of a link as text and is checked by `isRecordId`. The filters have
 * no path here. The keys are the route names used for navigating, so renaming one means changing
 * its callers too.
 */
export const boxers: Feature<BoxersScreens, BoxersTabs> = {
  routes: {
    BoxerProfile: {
      path: 'boxers/:id',
      isWebPage: true,
      linkParams: { id: isRecordId },
      screen: lazyScreen(async () => (await import('./profile/BoxerProfile')).BoxerProfile),
    },
    BoxersFilters: { screen: lazyScreen(async () => (await import('./filter/BoxersFilters')).BoxersFilters) },
  },
  tabs: {
    BoxersNavigator: {
      screen: BoxersNavigator,
      name: 'boxers',
      order: 30,
      Icon: icons.Boxers,
      sizeIcon: 26,
      path: 'boxers-tab',
      flag: 'isBoxers',
      runsUnopened: true,
    },
  },
  slots: { divisionPills: BoxersFiltersNew },
};
