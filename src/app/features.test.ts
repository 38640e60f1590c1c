/*
 * Compares the native list of linked paths with the routes marked as web pages, so neither can
 * change alone.
 */
import type { FeatureRoute } from '@/components/screens/feature';
import { LINKED_PATHS } from '../../native/linkedPaths';
import { features } from './features';

test('Android hands the app the links to every page of the web site that has a screen, and no others', () => {
  const routes = features.flatMap((feature): FeatureRoute[] => Object.values(feature.routes));
  const paths = routes.flatMap((route) => {
    if (!route.path || !route.isWebPage) return [];
    const { path, alias = [] } = typeof route.path === 'string' ? { path: route.path } : route.path;
    // Cuts at the first parameter: a path like `events/:id` becomes `/events/`. Aliases count as
    // well.
    return [path, ...alias].map((found) => `/${String(found).split(':')[0]}`);
  });
  expect(LINKED_PATHS.toSorted()).toEqual(paths.toSorted());
});
