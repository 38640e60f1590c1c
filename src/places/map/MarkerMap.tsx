/*
 * Draws one place as a marker whose pin depends on the type filter, on the networks from the map
 * context and on whether the place is active. The active marker lies above the others and keeps
 * tracking changes of its view.
 */
import { useAtomValue } from 'jotai';
import { memo } from 'react';
import { Marker } from '@/platform/SystemMap';
import { barShowsEvent, markerPlaceType } from '@/services/api';
import type { BarsData } from '@/services/records';
import { placeMarkerColor } from '../placeMarkerColor';
import { PlaceMarkerPin } from '../PlaceMarkerPin';
import { barActiveByIdSelector, placeTypeFilterAtom } from '../state';
import { useMarkerSnapshot } from '../useMarkerSnapshot';
import { useMapContext } from './MapContext';
import { markerId } from './markerId';

/**
 * As fractions of the pin's size: the middle of its bottom edge stands on the coordinate.
 */
const TIP = { x: 0.5, y: 1 };

/** A place on the map. */
export const MarkerMap = memo(function MarkerMap({ bar }: { bar: BarsData }) {
  const { id, address } = bar.attributes;
  const { pinNetworks } = useMapContext();
  const filter = useAtomValue(placeTypeFilterAtom);
  const isActive = useAtomValue(barActiveByIdSelector(id));
  const type = markerPlaceType(bar, filter);
  const isShowing = type === 'boxing_bar' && barShowsEvent(bar, pinNetworks);
  // Joined into one string, the values can be compared at once: a change in any of them gives
  // another key.
  const isChanging = useMarkerSnapshot([id, type, isShowing, isActive, placeMarkerColor(type, isShowing)].join(':'));
  const { latitude, longitude } = address.coordinates;
  // Nobody knows where it is.
  if (latitude === 0 && longitude === 0) return null;
  return (
    <Marker
      identifier={markerId(bar.attributes)}
      coordinate={address.coordinates}
      anchor={TIP}
      zIndex={isActive ? 1 : 0}
      tracksViewChanges={isChanging || isActive}
    >
      <PlaceMarkerPin bar={bar} active={isActive} filter={filter} networks={pinNetworks} />
    </Marker>
  );
});
