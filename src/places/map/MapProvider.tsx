import { useIsFocused } from '@react-navigation/native';
import { useAtomValue, useSetAtom } from 'jotai';
import { useLayoutEffect, useMemo, useRef, type ReactNode } from 'react';
import { store } from '@/core/store';
import type { MapHandle, Region } from '@/platform/SystemMap';
import { countPlacesByType, placeMatchesFilter } from '@/services/api';
import type { BarsData, FightEvent, Network } from '@/services/records';
import {
  barPlaceActiveAtom,
  barPlacesAtom,
  lastVisibleRegionAtom,
  placeTypeFilterAtom,
  regionAtom,
  visibleBarsCustomAtom,
} from '../state';
import { INITIAL_REGION } from './constants';
import { MapContext, type MapContextValue } from './MapContext';
import { useMapPressAnimated } from './useMapPressAnimated';

type MapProviderProps = {
  children: ReactNode;
  location?: Partial<Region>;
  barPlaces?: readonly BarsData[];
  /** The event that the map is about. */
  fight?: FightEvent;
  /** Mark bars that show them when the event has no networks. */
  highlightNetworks?: readonly Pick<Network, 'id'>[];
  barsBottomInset?: boolean;
  loading?: boolean;
};

const noPlaces: BarsData[] = [];

/** Notes where the map is and which cards it has chosen; the function it gives puts that back. */
function noteView(): () => void {
  const region = store.get(regionAtom);
  const lastVisible = store.get(lastVisibleRegionAtom);
  const chosen = store.get(visibleBarsCustomAtom);
  return () => {
    store.set(regionAtom, region);
    store.set(lastVisibleRegionAtom, lastVisible);
    store.set(visibleBarsCustomAtom, chosen);
  };
}

/** Around everything on a map screen: gives it the places, the camera and the rest of what it shares. */
export function MapProvider({
  children,
  location,
  barPlaces = noPlaces,
  fight,
  highlightNetworks,
  barsBottomInset = false,
  loading = false,
}: MapProviderProps) {
  const mapRef = useRef<MapHandle>(null);
  const initialRegion = useMemo(() => ({ ...INITIAL_REGION, ...location }), [location]);
  const filter = useAtomValue(placeTypeFilterAtom);
  const setRegion = useSetAtom(regionAtom);
  const setLastVisibleRegion = useSetAtom(lastVisibleRegionAtom);
  const setPlaces = useSetAtom(barPlacesAtom);
  const setActive = useSetAtom(barPlaceActiveAtom);
  const setVisibleBars = useSetAtom(visibleBarsCustomAtom);

  useLayoutEffect(() => {
    setRegion(initialRegion);
    setLastVisibleRegion(initialRegion);
  }, [initialRegion, setRegion, setLastVisibleRegion]);

  const places = useMemo(() => barPlaces.filter((place) => placeMatchesFilter(place, filter)), [barPlaces, filter]);
  // A map that was opened over this one has left its own region and places.
  const isFocused = useIsFocused();
  const putBack = useRef<() => void>(undefined);
  useLayoutEffect(() => {
    if (!isFocused) return undefined;
    putBack.current?.();
    return () => {
      putBack.current = noteView();
    };
  }, [isFocused]);
  useLayoutEffect(() => {
    if (!isFocused) return;
    setPlaces(places);
    setActive((active) => (places.some(({ attributes }) => attributes.id === active?.bar.id) ? active : null));
  }, [isFocused, places, setPlaces, setActive]);

  useLayoutEffect(() => setVisibleBars(null), [filter, setVisibleBars]);

  const actions = useMapPressAnimated({ mapRef });
  const networks = fight?.networks;
  const pinNetworks = Array.isArray(networks) && networks.length > 0 ? networks : highlightNetworks;
  const placeTypeCounts = useMemo(() => countPlacesByType(barPlaces), [barPlaces]);
  const value = useMemo(
    (): MapContextValue => ({
      ...actions,
      mapRef,
      fight,
      initialRegion,
      barsBottomInset,
      loading,
      pinNetworks,
      placeTypeCounts,
    }),
    [actions, fight, initialRegion, barsBottomInset, loading, pinNetworks, placeTypeCounts],
  );
  return <MapContext value={value}>{children}</MapContext>;
}
