/*
 * Runs the camera actions against a fake map that records its movements and reaches a zoom at once
 * unless told to stick. Fake timers drive the waiting between a zoom and the shift after it, and
 * the store supplies the map height and the region from which the shift is worked out.
 */
import { act, renderHook } from '@testing-library/react';
import { store } from '@/core/store';
import type { MapHandle } from '@/platform/SystemMap';
import { mapHeightAtom, regionAtom } from '../state';
import { LOCATION_USER, ZOOM_MARKER_PRESS, ZOOM_MARKER_SLIDE, type ZoomSpec } from './constants';
import { useMapPressAnimated } from './useMapPressAnimated';

const PLACE = { latitude: 40, longitude: -70 };
/**
 * A quarter of it, 0.1 degrees, is the shift: latitude 40 becomes a centre at 39.9.
 */
const DELTA = 0.4;

/** A camera that reaches the zoom asked for, unless `isStuck`. */
function mount(zoom = 11) {
  const camera = { zoom, isStuck: false, reads: 0, moves: [] as object[] };
  const map: MapHandle = {
    animateCamera(target, { duration }) {
      camera.moves.push({ ...target.center, zoom: target.zoom, duration });
      if (!camera.isStuck) camera.zoom = target.zoom ?? camera.zoom;
    },
    async getCamera() {
      camera.reads += 1;
      return { center: PLACE, zoom: camera.zoom };
    },
  };
  const mapRef = { current: map };
  return { camera, actions: renderHook(() => useMapPressAnimated({ mapRef })).result.current };
}

/**
 * The async variant also lets promises settle between timers, which the awaited getCamera needs.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  store.set(mapHeightAtom, 600);
  store.set(regionAtom, { ...PLACE, latitudeDelta: DELTA, longitudeDelta: DELTA });
});
afterEach(() => jest.useRealTimers());

test('the first visit to a zoom takes two movements, the next one, until the map has another height', async () => {
  const { camera, actions } = mount();
  const zoomed = { ...PLACE, zoom: 11, duration: 350 };
  const shifted = { latitude: PLACE.latitude - DELTA / 4, longitude: PLACE.longitude };
  const moves = async () => {
    camera.moves = [];
    await actions.onPressZoomClamp(PLACE, LOCATION_USER);
    await wait(350);
    return camera.moves;
  };
  // A shift names no zoom, so its record holds zoom: undefined, which toEqual ignores.
  expect(await moves()).toEqual([zoomed, { ...shifted, duration: 250 }]);
  expect(await moves()).toEqual([{ ...zoomed, ...shifted }]);
  store.set(mapHeightAtom, 500);
  expect(await moves()).toHaveLength(2);
});

test('a press ends what the one before was waiting for, and a camera that never arrives is read 16 times', async () => {
  const { camera, actions } = mount();
  await actions.onPressZoom(PLACE, { zoom: 8, duration: 100 });
  await actions.onPressZoom({ latitude: 41, longitude: -70 }, { zoom: 9, duration: 100 });
  await wait(1000);
  // Zoom 8, zoom 9 and the shift after 9; the shift after 8 was called off by the second press.
  expect(camera.moves).toHaveLength(3);
  camera.isStuck = true;
  camera.reads = 0;
  await actions.onPressZoom(PLACE, { zoom: 15, duration: 100 });
  await wait(2000);
  expect(camera).toMatchObject({ reads: 16, moves: { length: 4 } });
});

test.each<[ZoomSpec, number, number]>([
  [ZOOM_MARKER_PRESS, 9.4, 12],
  [ZOOM_MARKER_PRESS, 12.8, 12],
  [ZOOM_MARKER_PRESS, 16, 13],
  [ZOOM_MARKER_SLIDE, 8, 10],
  [ZOOM_MARKER_SLIDE, 17.2, 15],
  [{ max: 5, duration: 1 }, 0, 1],
])('%j takes the zoom %d to %d', async (spec, from, to) => {
  const { camera, actions } = mount(from);
  await actions.onPressZoomClamp(PLACE, spec);
  expect(camera.moves).toMatchObject([{ zoom: to }]);
});
