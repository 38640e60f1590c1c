import { lazy, Suspense } from 'react';
import { App } from './App';

const Gallery = lazy(() => import('@/gallery/Gallery'));

/** The address /gallery shows the shared components instead of the app. */
export function AppRoot() {
  if (!/^\/gallery(\/|$)/.test(globalThis.location.pathname)) return <App />;
  return (
    <Suspense fallback={null}>
      <Gallery />
    </Suspense>
  );
}
