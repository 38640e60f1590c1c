import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { useIsSeen } from '@/core/hooks';
import { lastLocationState } from '@/core/shared/appAtoms';
import { times } from '@/core/times';
import { locationPermissions } from '@/core/utils';
import { geolocation } from '@/platform/geolocation';
import type { Location } from './homePlaces';

const OPTIONS = { enableHighAccuracy: false, timeout: 12 * times.second };

const findPosition = (): Promise<Location | undefined> =>
  geolocation.getCurrentPosition(OPTIONS).catch(() => undefined);

/** Where the user is, as far as known without a question; `share` asks for it. */
export function useHomeLocation() {
  const lastLocation = useAtomValue(lastLocationState);
  const [found, setFound] = useState<Location>();
  const location = lastLocation ?? found ?? null;
  // The permission may have been given on a screen over Home, or in the phone's settings.
  const isWanted = useIsSeen() && location === null;

  useEffect(() => {
    if (!isWanted) return undefined;
    let isCurrent = true;
    void locationPermissions.check().then(async (isGranted) => {
      const position = isGranted && isCurrent ? await findPosition() : undefined;
      if (position && isCurrent) setFound(position);
    });
    return () => {
      isCurrent = false;
    };
  }, [isWanted]);

  const share = async (): Promise<void> => {
    const position = (await locationPermissions.request()) ? await findPosition() : undefined;
    if (position) setFound(position);
  };
  return { location, share };
}
