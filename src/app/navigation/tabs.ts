import type { FeatureTab } from '@/components/screens/feature';
import type { BottomRoutes } from '@/core/shared/routes';
import { features } from '../features';

export type Tab = FeatureTab & { route: keyof BottomRoutes };

/** The tabs of all features, in the order of the bar. */
export const tabs: Tab[] = features
  .flatMap((feature) => Object.entries<FeatureTab>(feature.tabs))
  .map(([route, tab]) => ({ ...tab, route: route as keyof BottomRoutes }))
  .toSorted((one, other) => one.order - other.order);
