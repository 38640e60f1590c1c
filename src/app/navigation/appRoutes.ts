import type { FeatureRoute } from '@/components/screens/feature';
import type { AppRouteName } from '@/core/shared/routes';
import { features } from '../features';
import { BottomNavigator } from './BottomNavigator';
import { Empty } from './Empty';

type RouteEntry = FeatureRoute & { name: AppRouteName };

/** The root stack. */
export const appRoutes: RouteEntry[] = [
  { name: 'Empty', screen: Empty, options: { animation: 'fade' } },
  { name: 'BottomNavigator', screen: BottomNavigator },
  ...features
    .flatMap(({ routes }) => Object.entries<FeatureRoute>(routes))
    .map(([name, route]) => ({ ...route, name: name as AppRouteName })),
];
