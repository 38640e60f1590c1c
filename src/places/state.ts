import { atom } from 'jotai';
import { Dimensions } from 'react-native';
import { keyedFamily } from '@/core/keyedFamily';
import { personalAtom } from '@/core/shared/person';
import type { Region } from '@/platform/SystemMap';
import type { BarsData, PlaceTypeFilter } from '@/services/records';
import { barIndexInit, barIndexSearch } from './map/barIndex';
import { INITIAL_REGION } from './map/constants';
import { sortBars } from './map/sortBars';

export type BarPlaceAction = 'press' | 'scroll';
export type BarPlaceActive = { bar: BarsData['attributes']; action: BarPlaceAction };

// Every map screen writes the same atoms; they keep what the last one left.

export const mapHeightAtom = atom(Dimensions.get('window').height);
export const placeTypeFilterAtom = personalAtom<PlaceTypeFilter>('all');

const noPlaces: BarsData[] = [];
/** The places of the map that pass the filter. */
export const barPlacesAtom = atom(noPlaces);
export const barIndexSelector = atom((get) => barIndexInit(get(barPlacesAtom)));

/** The camera's, also while it moves. */
export const regionAtom = atom<Region>(INITIAL_REGION);
/** Decides which places the cards show, and in which order. */
export const lastVisibleRegionAtom = atom<Region>(INITIAL_REGION);

const noList: BarsData[] | null = null;
/** In place of those that lie in the region. */
export const visibleBarsCustomAtom = atom<BarsData[] | null>(noList);
export const visibleBarsSelector = atom(
  (get) => get(visibleBarsCustomAtom) ?? barIndexSearch(get(barIndexSelector), get(lastVisibleRegionAtom)),
);
export const barsSortFromCenterSelector = atom((get) =>
  sortBars([...get(visibleBarsSelector)], get(lastVisibleRegionAtom)),
);

const noBar: BarPlaceActive | null = null;
export const barPlaceActiveAtom = personalAtom<BarPlaceActive | null>(noBar);
export const barPlaceActiveIdSelector = atom((get) => get(barPlaceActiveAtom)?.bar.id || null);
/** Whether a place is the active one, so that a marker is drawn again only when it becomes or ceases to be. */
export const barActiveByIdSelector = keyedFamily(String, (id: number) =>
  atom((get) => get(barPlaceActiveIdSelector) === id),
);
