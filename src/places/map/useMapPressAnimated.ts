/*
 * Moves the map's camera to a place and records the place as active. onPressPlace passes through
 * onPressZoomClamp, which settles on a zoom, to onPressZoom, which animates. If the shift for that
 * zoom is unknown, learnShift polls the camera until it has arrived, lets onPressAnimate make the
 * second movement and stores the result for the next visit. One timer is shared by all of them, so
 * that a new zoom ends the waiting of the one before.
 */
import { useMemo, type RefObject } from 'react';
import { analytics } from '@/core/analytics';
import { store } from '@/core/store';
import type { LatLng, MapHandle } from '@/platform/SystemMap';
import { api } from '@/services/api';
import type { BarsData } from '@/services/records';
import { barPlaceActiveAtom, mapHeightAtom, regionAtom, type BarPlaceAction } from '../state';
import type { ZoomSpec } from './constants';

const SHIFT_DURATION = 250;
const LOOK_AGAIN = 30;
/**
 * With 30 ms between looks, the waiting ends some 450 ms after the first look, plus the time the
 * reads take.
 */
const MOST_LOOKS = 16;

type Place = BarsData['attributes'];
type LogEvent = ReturnType<typeof api.useBarAnalytics>['logEvent'];

/**
 * Moves the camera so that a place stands a quarter of the map's height above its middle, clear of the cards. How many
 * degrees that is only shows at the new zoom: the first visit to a zoom takes two movements, later ones take one.
 */
function createCameraActions(mapRef: RefObject<MapHandle | null>, logEvent: LogEvent) {
  // Keyed by zoom. The height is kept too, because a shift learnt at another map height no longer
  // fits.
  const shifts = new Map<number, { dist: number; height: number }>();
  let pressZoomTimeout: ReturnType<typeof setTimeout> | undefined;

  const onPressAnimate = async ({ latitude, longitude }: LatLng): Promise<{ shiftCenter: number }> => {
    if (!mapRef.current) return { shiftCenter: 0 };
    // The centre goes south so that the place appears north of it: a visible height of 0.4 degrees
    // gives a shift of 0.1.
    const shiftCenter = store.get(regionAtom).latitudeDelta / 4;
    const center = { latitude: latitude - shiftCenter, longitude };
    mapRef.current.animateCamera({ center }, { duration: SHIFT_DURATION });
    return { shiftCenter };
  };

  /** Waits for the camera to reach the zoom, then shifts it and remembers by how much. */
  const learnShift = (coordinate: LatLng, zoom: number, duration: number): void => {
    let looks = 0;
    const look = async () => {
      const timeout = pressZoomTimeout;
      looks += 1;
      const camera = await mapRef.current?.getCamera();
      // Another movement may have begun while the camera was read.
      if (!camera || timeout !== pressZoomTimeout) return;
      const height = store.get(mapHeightAtom);
      if (camera.zoom === zoom) {
        const { shiftCenter } = await onPressAnimate(coordinate);
        shifts.set(zoom, { dist: shiftCenter, height });
      } else if (looks < MOST_LOOKS) {
        pressZoomTimeout = setTimeout(look, LOOK_AGAIN);
      }
    };
    pressZoomTimeout = setTimeout(look, duration);
  };

  const onPressZoom = async (coordinate: LatLng, { zoom, duration }: { zoom: number; duration: number }) => {
    if (!mapRef.current) return;
    clearTimeout(pressZoomTimeout);
    // Cleared even if no new timer follows, so that a look still awaiting the camera sees a
    // different value and gives up.
    pressZoomTimeout = undefined;
    const known = shifts.get(zoom);
    const shift = known?.height === store.get(mapHeightAtom) ? known.dist : 0;
    const center = { latitude: coordinate.latitude - shift, longitude: coordinate.longitude };
    mapRef.current.animateCamera({ center, zoom }, { duration });
    if (!shift) learnShift(coordinate, zoom, duration);
  };

  const onPressZoomClamp = async (coordinate: LatLng, { min, max, zoom, duration }: ZoomSpec): Promise<void> => {
    if (min || max) {
      const camera = await mapRef.current?.getCamera();
      if (!camera) return;
      const now = camera.zoom || 1;
      // With bounds 12 and 13, a zoom of 9.4 becomes 12, 16 becomes 13 and 12.8 is cut to 12.
      // Whole zooms let the learnt shifts be found again.
      const target = Math.trunc(Math.max(Math.min(now, max || now), min || now));
      await onPressZoom(coordinate, { zoom: target, duration });
    } else if (zoom) {
      await onPressZoom(coordinate, { zoom, duration });
    }
  };

  const onPressPlace = async (bar: Place, spec: ZoomSpec, action: BarPlaceAction): Promise<void> => {
    const { id, name, address } = bar;
    const { coordinates } = address;
    analytics.log('bar_marker', { id, name });
    if (action === 'press' && name) {
      logEvent({ event_type: 'bar_marker_tap', bar_id: id, bar_name: name, metadata: { coordinates } });
    }
    // Set before the camera moves, so the place is active even if there is no map to move.
    store.set(barPlaceActiveAtom, { bar, action });
    await onPressZoomClamp(coordinates, spec);
  };

  return { onPressAnimate, onPressZoom, onPressZoomClamp, onPressPlace };
}

export type CameraActions = ReturnType<typeof createCameraActions>;

export function useMapPressAnimated({ mapRef }: { mapRef: RefObject<MapHandle | null> }): CameraActions {
  const { logEvent } = api.useBarAnalytics();
  // The learnt shifts live in this object and last as long as mapRef and logEvent stay the same.
  return useMemo(() => createCameraActions(mapRef, logEvent), [mapRef, logEvent]);
}
