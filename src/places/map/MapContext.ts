/*
 * Carries what the parts of one map screen share, as put together by MapProvider.
 */
import { createContext, use, type RefObject } from 'react';
import type { MapHandle, Region } from '@/platform/SystemMap';
import type { FightEvent, Network, PlaceType } from '@/services/records';
import type { CameraActions } from './useMapPressAnimated';

export type MapContextValue = CameraActions & {
  mapRef: RefObject<MapHandle | null>;
  fight: FightEvent | undefined;
  /**
   * Where the map starts; where it is now is kept in the state atoms.
   */
  initialRegion: Region;
  barsBottomInset: boolean;
  loading: boolean;
  /** Bars with one of them count as showing the event. */
  pinNetworks: readonly Pick<Network, 'id'>[] | undefined;
  /** Of all places, whatever the filter. */
  placeTypeCounts: Record<PlaceType, number>;
};

/**
 * Has no default value, so that useMapContext can tell a missing provider and throw.
 */
export const MapContext = createContext<MapContextValue | undefined>(undefined);

export function useMapContext(): MapContextValue {
  const context = use(MapContext);
  if (!context) throw new Error('There is no MapProvider around this');
  return context;
}
