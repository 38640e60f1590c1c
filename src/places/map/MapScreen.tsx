import { useGoBack } from '@/core/hooks';
import { useAppRoute } from '@/core/shared/navigation';
import { isPlaceTypeFilter } from '@/services/api';
import { MapProvider } from './MapProvider';
import { MapView } from './MapView';
import { useSyncPlaceTypeFilter } from './useSyncPlaceTypeFilter';

/** A map with the places that it was given. */
export function MapScreen() {
  const { placeType, ...params } = useAppRoute<'Map'>().params ?? {};
  // A link may say anything.
  useSyncPlaceTypeFilter(isPlaceTypeFilter(placeType) ? placeType : undefined);
  useGoBack();
  return (
    <MapProvider {...params} barsBottomInset>
      <MapView isScreen />
    </MapProvider>
  );
}
