import { useLayoutEffect, useState } from 'react';
import { locationPermissions } from '@/core/utils';

/** Asks for the location once, before the map is there; whatever the answer, the map may open then. */
export function useLocationRequest(): { locationReady: boolean } {
  const [locationReady, setReady] = useState(false);
  useLayoutEffect(() => {
    const finish = () => setReady(true);
    locationPermissions.request().then(finish, finish);
  }, []);
  return { locationReady };
}
