/*
 * Finds the places near a position and puts them, together with a region around that position,
 * into the store that the map's state is read from.
 */
import { store } from '@/core/store';
import { DistanceToMile } from '@/core/utils';
import type { LatLng, Region } from '@/platform/SystemMap';
import type { BarsData } from '@/services/records';
import { barPlacesAtom, lastVisibleRegionAtom, visibleBarsCustomAtom } from '../state';
import { BAR_LOCAL_MILES } from './constants';

/**
 * Keeps the order of the stored list, so the first place returned need not be the nearest; exactly
 * 50 miles still counts.
 */
export const placesNear = (position: LatLng): BarsData[] =>
  store
    .get(barPlacesAtom)
    .filter(({ attributes }) => DistanceToMile(attributes.address.coordinates, position) <= BAR_LOCAL_MILES);

/** The cards show the places near somebody, whatever the map has shown before. */
export function showCardsNear({ latitude, longitude }: LatLng, { latitudeDelta, longitudeDelta }: Region): void {
  store.set(visibleBarsCustomAtom, placesNear({ latitude, longitude }));
  store.set(lastVisibleRegionAtom, { latitude, longitude, latitudeDelta, longitudeDelta });
}
