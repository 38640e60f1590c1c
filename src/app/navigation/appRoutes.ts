import type { FeatureRoute } from '@/components/screens/feature';
import type { AppRouteName } from '@/core/shared/routes';
import { features } from '../features';
import { BottomNavigator } from './BottomNavigator';
import { Empty } from './Empty';

export type RouteEntry = FeatureRoute & { name: AppRouteName };

/** The root stack. */
export const appRoutes: RouteEntry[] = Object.entries<FeatureRoute>(
  Object.assign(
    {
      Empty: { screen: Empty, options: { animation: 'fade' } },
      BottomNavigator: { screen: BottomNavigator },
    },
    ...features.map(({ routes }) => routes),
  ),
).map(([name, route]) => ({ ...route, name: name as AppRouteName }));
