import { useSetAtom } from 'jotai';
import { useLayoutEffect } from 'react';
import type { PlaceTypeFilter } from '@/services/records';
import { placeTypeFilterAtom } from '../state';

/** Filters the places as the screen was asked to, for as long as it is there. */
export function useSyncPlaceTypeFilter(placeType: PlaceTypeFilter = 'all'): void {
  const setFilter = useSetAtom(placeTypeFilterAtom);
  useLayoutEffect(() => {
    setFilter(placeType);
    return () => setFilter('all');
  }, [placeType, setFilter]);
}
