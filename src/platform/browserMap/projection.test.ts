import { readColours } from './mapColours';
import { cameraOf, flight, hold, project, regionOf, spotAt, zoomAround, type Camera } from './projection';

const size = { width: 390, height: 600 };
const camera: Camera = { ...project({ latitude: 30.2672, longitude: -97.7431 }), zoom: 11.3 };

test('a region and its camera are one', () => {
  const region = regionOf(camera, size);
  const again = regionOf(cameraOf(region, size), size);
  expect(again.latitude).toBeCloseTo(30.2672, 2);
  expect(again.longitudeDelta).toBeCloseTo(region.longitudeDelta, 3);
});

test('zooming leaves the place under the fingers there', () => {
  const point = { x: 40, y: 500 };
  const before = spotAt(camera, size, point);
  const after = spotAt(zoomAround(camera, size, 14, point), size, point);
  expect(after.x).toBeCloseTo(before.x, 10);
  expect(after.y).toBeCloseTo(before.y, 10);
});

test('a flight ends exactly where it was sent, and the window stays in the world', () => {
  const to = hold({ ...camera, zoom: 4 }, size);
  expect(flight(camera, to, 1)).toBe(to);
  expect(to.zoom).toBe(4);
  const { x, y, zoom } = hold({ x: -1, y: 2, zoom: 0 }, size);
  expect([x > 0, y < 1, 256 * 2 ** zoom >= size.height - 1e-6]).toEqual([true, true, true]);
});

test('the last rule that fits gives the colour, and what is off has none', () => {
  const colours = readColours([
    { elementType: 'geometry', stylers: [{ color: '#111111' }] },
    { featureType: 'road', elementType: 'geometry.fill', stylers: [{ color: '#222222' }] },
    { featureType: 'transit', stylers: [{ visibility: 'off' }] },
    { featureType: 'transit', elementType: 'geometry', stylers: [{ color: '#333333' }] },
  ]);
  expect(colours('road.local', 'geometry.fill')).toBe('#222222');
  expect(colours('road.local', 'geometry.stroke')).toBe('#111111');
  expect(colours('roadworks', 'geometry.fill')).toBe('#111111');
  expect(colours('transit.line', 'geometry.fill')).toBeUndefined();
});
