import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { geolocation } from '@/platform/geolocation';
import { setPermission } from '@/platform/standIns/permissionsStandIn';
import { setPosition } from '@/platform/standIns/positionStandIn';
import { systemUi } from '@/platform/standIns/systemUi';
import type { Network } from '@/services/records';
import { samplePlace } from '@/testing/samplePlace';
import { usePlaces } from './usePlaces';

/**
 * Places 1 to 4 are near, each with its own reason: 1 shares network 7, 2 has only network 8, 3 is
 * featured and 4 is linked to event 120. Place 5 is featured too, but lies too far off.
 */
const places = [
  samplePlace(1, 0.1, { networks: [7] }),
  samplePlace(2, 0.1, { networks: [8] }),
  samplePlace(3, 0.1, { is_featured: 1 }),
  samplePlace(4, 0.1, { events: [{ id: 120 }] }),
  samplePlace(5, 0.8, { is_featured: 1 }),
];
let mockPlaces = places;
// Jest lifts this call above the imports and lets the factory use outer variables whose names
// begin with `mock`. The list is read at each render, so a test can swap it.
jest.mock('@/services/lists', () => ({ useBarsValue: () => mockPlaces, useGetBars: () => {} }));

const client = new QueryClient();
const wrapper = ({ children }: PropsWithChildren) => (
  <QueryClientProvider client={client}>{children}</QueryClientProvider>
);
/**
 * One array for all renders, since another array would make the hook look again.
 */
const networks = [{ id: 7 }] as Network[];
const mount = () =>
  renderHook((event) => usePlaces(event), { wrapper, initialProps: { id: 120, networks, findPlaces: true } });
/**
 * A timer fires after the promise callbacks already queued, and `act` applies their state changes.
 */
const settled = () => act(() => new Promise<void>((resolve) => setTimeout(resolve)));
const HERE = { latitude: 40, longitude: -70 };

test('finds the places within fifty miles that suit the event', async () => {
  setPermission('location', 'granted');
  setPosition(HERE);
  const { result } = mount();
  expect(result.current.placesNear50).toBeUndefined();
  await settled();
  expect(result.current).toMatchObject({ placesNear50: [1, 3, 4], locationAccess: true });
});

test('a late lookup never replaces a newer one', async () => {
  setPermission('location', 'granted');
  const answers: ((position: typeof HERE) => void)[] = [];
  const find = jest
    .spyOn(geolocation, 'getCurrentPosition')
    .mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  const { result, rerender } = mount();
  await settled();
  rerender({ id: 5, networks, findPlaces: true });
  await settled();
  answers[1]?.(HERE);
  await settled();
  // The older answer comes last and lies far from every place: were it taken, the list would lose
  // 1 and 3. Place 4 is out as it is linked to event 120, not to 5.
  answers[0]?.({ latitude: 0, longitude: 0 });
  await settled();
  expect([answers.length, result.current.placesNear50]).toEqual([2, [1, 3]]);
  find.mockRestore();
});

test('asks nothing by itself, and says when there is no position', async () => {
  setPermission('location', 'blocked');
  setPosition(HERE);
  const { result } = mount();
  await settled();
  expect([result.current.locationAccess, systemUi.dialogs()]).toEqual([false, []]);
  setPermission('location', 'granted');
  setPosition('unavailable');
  await act(() => result.current.locationNotAvailable());
  expect(result.current).toMatchObject({ placesNear50: undefined, locationAccess: 'Location not available' });
});

test('the location can be switched on while the places are still missing', async () => {
  setPermission('location', 'blocked');
  setPosition(HERE);
  mockPlaces = [];
  const { result, rerender } = mount();
  await settled();
  expect(result.current.locationAccess).toBe(false);
  setPermission('location', 'granted');
  await act(() => result.current.locationNotAvailable());
  expect(result.current).toMatchObject({ placesNear50: undefined, locationAccess: true });
  mockPlaces = places;
  rerender({ id: 120, networks, findPlaces: true });
  await settled();
  expect(result.current.placesNear50).toEqual([1, 3, 4]);
});
