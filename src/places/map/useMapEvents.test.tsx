/*
 * Checks how the map's events change the cards, the active place and the stored region. The real
 * MapProvider and the real store take part, while the two camera functions in the context are
 * mocks, so a movement has to be reported by hand through settle. The store is shared between the
 * tests, which is why the active place is cleared before each one and the filter test puts its
 * filter back.
 */
import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { lastLocationState } from '@/core/shared/appAtoms';
import { store } from '@/core/store';
import { samplePlace } from '@/testing/samplePlace';
import {
  barPlaceActiveAtom,
  barPlaceActiveIdSelector,
  barPlacesAtom,
  barsSortFromCenterSelector,
  lastVisibleRegionAtom,
  placeTypeFilterAtom,
  visibleBarsCustomAtom,
} from '../state';
import { MapContext, type MapContextValue } from './MapContext';
import { MapProvider } from './MapProvider';
import { useMapEvents } from './useMapEvents';

/**
 * The prefix "mock" is needed: Jest lifts the mock below above the imports and lets its factory
 * use outer variables only under such names.
 */
let mockIsFocused = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // Reads the variable at each call, so that focus() can change the answer with a mere rerender.
  useIsFocused: () => mockIsFocused,
}));

const region = (north: number) => ({ latitude: 40 + north, longitude: -70, latitudeDelta: 1, longitudeDelta: 1 });
const position = (north: number) => ({ nativeEvent: { coordinate: { latitude: 40 + north, longitude: -70 } } });
/**
 * The first two lie within 50 miles of latitude 40, the third about five degrees north of it and
 * of another type.
 */
const places = [samplePlace(1, 0.3), samplePlace(2, 0.1), samplePlace(3, 5, { types: ['boxing_gym'] })];

function mount() {
  const onPressZoomClamp = jest.fn();
  const onPressPlace = jest.fn();
  const wrapper = ({ children }: PropsWithChildren) => (
    <MapProvider barPlaces={places}>
      <MapContext.Consumer>
        {(map) => (
          <MapContext value={{ ...(map as MapContextValue), onPressZoomClamp, onPressPlace }}>{children}</MapContext>
        )}
      </MapContext.Consumer>
    </MapProvider>
  );
  const { result, rerender } = renderHook(() => useMapEvents(), { wrapper });
  const focus = (isFocused: boolean) => {
    mockIsFocused = isFocused;
    rerender();
  };
  // The handlers of the first render serve the whole test, as the hook keeps them in state.
  return { on: result.current, focus, onPressZoomClamp, onPressPlace };
}

const cards = () => store.get(barsSortFromCenterSelector).map(({ attributes }) => attributes.id);
const active = () => store.get(barPlaceActiveIdSelector);
/**
 * Reports the end of a movement and lets the 150 ms pass after which the cards may follow it.
 */
const settle = (handlers: ReturnType<typeof mount>['on'], north: number, isGesture: boolean) => {
  handlers.onRegionChangeComplete(region(north), { isGesture });
  act(() => jest.advanceTimersByTime(150));
};

beforeEach(() => {
  jest.useFakeTimers();
  store.set(barPlaceActiveAtom, null);
});
afterEach(() => jest.useRealTimers());

test('the first position chooses the places near it; a report without one is no position', () => {
  const { on, onPressZoomClamp } = mount();
  act(() => on.onUserLocationChange({ nativeEvent: {} }));
  expect([onPressZoomClamp.mock.calls, store.get(lastLocationState)]).toEqual([[], null]);
  act(() => on.onUserLocationChange(position(0)));
  // The cards run from the nearest, 2 and then 1, but the active place is the first in the list,
  // 1. The second position below is only stored and moves nothing.
  expect([cards(), active()]).toEqual([[2, 1], 1]);
  act(() => on.onUserLocationChange(position(1)));
  expect(onPressZoomClamp.mock.calls).toEqual([
    [
      { latitude: 40, longitude: -70 },
      { zoom: 11, duration: 350 },
    ],
  ]);
  expect(store.get(lastLocationState)).toEqual({ latitude: 41, longitude: -70 });
});

test('far from every place the first position shows the continent', () => {
  const { on, onPressZoomClamp } = mount();
  act(() => on.onUserLocationChange(position(-20)));
  expect(onPressZoomClamp).toHaveBeenCalledWith(expect.anything(), { zoom: 4, duration: 350 });
  settle(on, -20, false);
  expect([active(), cards()]).toEqual([null, []]);
});

test("the cards follow the user's movements and those after a press on a marker, not the app's own", () => {
  const { on, onPressPlace } = mount();
  settle(on, 0, true);
  // The centre is stored a quarter of the height further north, at 40.25. Place 1 at 40.3 is then
  // nearer than place 2 at 40.1, hence the order 1, 2.
  expect(cards()).toEqual([1, 2]);
  settle(on, 5, false);
  expect(cards()).toEqual([1, 2]);
  act(() => on.onMarkerPress({ nativeEvent: { id: 'place-3' } }));
  expect(onPressPlace).toHaveBeenCalledWith(places[2]?.attributes, { min: 12, max: 13, duration: 150 }, 'press');
  settle(on, 4.9, false);
  expect(cards()).toEqual([3]);
});

test('a tap chooses the place nearest to it; one far from all clears the cards until the next movement', () => {
  const { on } = mount();
  settle(on, 0, true);
  act(() => on.onPress(position(0.12)));
  expect(active()).toBe(2);
  // Latitude 42 is 1.7 degrees from place 1 and 3 from place 3, both beyond the reach of one
  // degree.
  act(() => on.onPress(position(2)));
  expect([active(), cards()]).toEqual([null, []]);
  settle(on, 0, true);
  expect(cards()).toEqual([1, 2]);
});

test('a filter leaves out the active place and what a tap had chosen', () => {
  const { on } = mount();
  act(() => on.onPress(position(0.12)));
  act(() => store.set(visibleBarsCustomAtom, []));
  act(() => store.set(placeTypeFilterAtom, 'boxing_gym'));
  expect(active()).toBeNull();
  expect(store.get(barPlacesAtom).map(({ attributes }) => attributes.id)).toEqual([3]);
  expect(store.get(visibleBarsCustomAtom)).toBeNull();
  act(() => store.set(placeTypeFilterAtom, 'all'));
});

test('a map that lay below another one has its own places, region and cards again', () => {
  const { on, focus } = mount();
  settle(on, 5, true);
  focus(false);
  // Plays the other map, which overwrites the shared atoms while this one has no focus.
  act(() => {
    store.set(barPlacesAtom, []);
    store.set(lastVisibleRegionAtom, region(0));
    store.set(visibleBarsCustomAtom, [places[0]!]);
  });
  focus(true);
  expect([store.get(barPlacesAtom), cards()]).toEqual([places, [3]]);
});
