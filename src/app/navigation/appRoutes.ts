import type { FeatureRoute } from '@/components/screens/feature';
import type { AppRouteName } from '@/core/shared/routes';
import { features } from '../features';
import { BottomNavigator } from './BottomNavigator';
import { Empty } from './Empty';

type RouteEntry = FeatureRoute & { name: AppRouteName };

/** The root stack. */
export const appRoutes: RouteEntry[] = [
  { name: 'Empty', screen: Empty, options: { animation: 'fade' } },
  // Below everything else: it only ever appears at the start, in the place of the splash screen.
  { name: 'BottomNavigator', screen: BottomNavigator, options: { animation: 'none' } },
  ...features
    .flatMap(({ routes }) => Object.entries<FeatureRoute>(routes))
    .map(([name, route]) => ({ ...route, name: name as AppRouteName })),
];
