import { lazy, Suspense } from 'react';
import { hideSplashScreen } from '@/core/utils/splashScreen';
import { App } from './App';

const Gallery = lazy(() => {
  void hideSplashScreen();
  return import('@/gallery/Gallery');
});

/** The address /gallery shows the shared components instead of the app. */
export function AppRoot() {
  if (!/^\/gallery(\/|$)/.test(globalThis.location.pathname)) return <App />;
  return (
    <Suspense fallback={null}>
      <Gallery />
    </Suspense>
  );
}
