import { useEffect, useState } from 'react';
import { analytics } from '@/core/analytics';
import { useLatest } from '@/core/hooks';
import { lastLocationState } from '@/core/shared/appAtoms';
import { store } from '@/core/store';
import type { LatLng, MapProps, Region } from '@/platform/SystemMap';
import {
  barIndexSelector,
  barPlaceActiveAtom,
  barPlacesAtom,
  lastVisibleRegionAtom,
  mapHeightAtom,
  regionAtom,
  visibleBarsCustomAtom,
} from '../state';
import { barIndexFindNearPin } from './barIndex';
import { LOCATION_USER, LOCATION_USER_WITHOUT_BARS, ZOOM_MARKER_PRESS } from './constants';
import { useMapContext, type MapContextValue } from './MapContext';
import { markerId } from './markerId';
import { placesNear, showCardsNear } from './nearCards';

const SETTLE = 150;
/** Degrees from a tap within which a place is meant. */
const TAP_REACH = 1;

function createMapEvents(map: MapContextValue) {
  let isFirstUserLocation = true;
  // The movement that follows a press on a marker chooses the cards like one by hand.
  let markerPress = false;
  /** So does the one to somebody who has no place near: the cards were those of where the map began. */
  let isFarOff = false;
  let visibleBarsTimeout: ReturnType<typeof setTimeout> | undefined;

  function showSurroundings(position: LatLng): void {
    const [first] = placesNear(position);
    isFarOff = !first;
    if (!first) return void map.onPressZoomClamp(position, LOCATION_USER_WITHOUT_BARS);
    showCardsNear(position, map.initialRegion);
    store.set(barPlaceActiveAtom, { bar: first.attributes, action: 'press' });
    void map.onPressZoomClamp(position, LOCATION_USER);
  }

  /** The cards show what lies around the point where a chosen place stands. */
  function showRegion({ latitude, ...region }: Region): void {
    store.set(lastVisibleRegionAtom, { ...region, latitude: latitude + region.latitudeDelta / 4 });
    store.set(visibleBarsCustomAtom, null);
  }

  const handlers = {
    onLayout: ({ nativeEvent }) => store.set(mapHeightAtom, nativeEvent.layout.height),
    onMapLoaded: () => analytics.log('map_loaded'),
    onUserLocationChange: ({ nativeEvent: { coordinate } }) => {
      if (!coordinate) return;
      const position = { latitude: coordinate.latitude, longitude: coordinate.longitude };
      if (isFirstUserLocation) showSurroundings(position);
      isFirstUserLocation = false;
      store.set(lastLocationState, position);
    },
    onMarkerPress: ({ nativeEvent: { id } }) => {
      clearTimeout(visibleBarsTimeout);
      const place = store.get(barPlacesAtom).find(({ attributes }) => markerId(attributes) === id);
      if (place) void map.onPressPlace(place.attributes, ZOOM_MARKER_PRESS, 'press');
      markerPress = true;
    },
    onPress: ({ nativeEvent: { coordinate } }) => {
      if (markerPress) return;
      const [place] = barIndexFindNearPin(store.get(barIndexSelector), coordinate, 1, TAP_REACH);
      if (!place) store.set(visibleBarsCustomAtom, []);
      store.set(barPlaceActiveAtom, place ? { bar: place.attributes, action: 'press' } : null);
    },
    onRegionChange: (region) => {
      clearTimeout(visibleBarsTimeout);
      store.set(regionAtom, region);
    },
    onRegionChangeComplete: (region, { isGesture }) => {
      store.set(regionAtom, region);
      clearTimeout(visibleBarsTimeout);
      visibleBarsTimeout = setTimeout(() => {
        if (markerPress || isFarOff || isGesture) showRegion(region);
        markerPress = false;
        isFarOff = false;
      }, SETTLE);
    },
  } satisfies Partial<MapProps>;

  return { handlers, end: () => clearTimeout(visibleBarsTimeout) };
}

/** What the map does when it is touched, moved or told where the user is. */
export function useMapEvents(): ReturnType<typeof createMapEvents>['handlers'] {
  const map = useLatest(useMapContext());
  const [{ handlers, end }] = useState(() => createMapEvents(map));
  useEffect(() => end, [end]);
  return handlers;
}
