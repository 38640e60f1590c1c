import type { LatLng, Region } from '../types/map';

/** The map's middle in parts of the world's side, counted from the north-west. */
export type Camera = { x: number; y: number; zoom: number };
export type Size = { width: number; height: number };
export type Spot = { x: number; y: number };

const TILE = 256;
const MAX_ZOOM = 20;

/** Pixels along one side of the whole world. */
export const worldSide = (zoom: number): number => TILE * 2 ** zoom;

export function project({ latitude, longitude }: LatLng): Spot {
  const sine = Math.sin((latitude * Math.PI) / 180);
  return { x: longitude / 360 + 0.5, y: 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI) };
}

export const unproject = ({ x, y }: Spot): LatLng => ({
  latitude: (Math.atan(Math.sinh(Math.PI * (1 - 2 * y))) * 180) / Math.PI,
  longitude: (x - 0.5) * 360,
});

const within = (value: number, low: number, high: number) =>
  low > high ? (low + high) / 2 : Math.min(Math.max(value, low), high);

/** Keeps the window inside the world. */
export function hold({ x, y, zoom }: Camera, { width, height }: Size): Camera {
  const held = within(zoom, Math.log2(Math.max(width, height, TILE) / TILE), MAX_ZOOM);
  const [halfWidth, halfHeight] = [width / 2 / worldSide(held), height / 2 / worldSide(held)];
  return { x: within(x, halfWidth, 1 - halfWidth), y: within(y, halfHeight, 1 - halfHeight), zoom: held };
}

/** The whole region fits in. */
export function cameraOf({ latitudeDelta, longitudeDelta, ...center }: Region, size: Size): Camera {
  const half = latitudeDelta / 2;
  const south = project({ ...center, latitude: Math.max(center.latitude - half, -85) });
  const north = project({ ...center, latitude: Math.min(center.latitude + half, 85) });
  const side = Math.min(size.width / (longitudeDelta / 360), size.height / (south.y - north.y));
  return hold({ ...project(center), zoom: Math.log2(side / TILE) }, size);
}

export function regionOf(camera: Camera, { width, height }: Size): Region {
  const side = worldSide(camera.zoom);
  const half = height / 2 / side;
  const north = unproject({ x: camera.x, y: camera.y - half });
  const south = unproject({ x: camera.x, y: camera.y + half });
  return {
    ...unproject(camera),
    latitudeDelta: north.latitude - south.latitude,
    longitudeDelta: (width / side) * 360,
  };
}

/** The place under a point of the window. */
export const spotAt = ({ x, y, zoom }: Camera, { width, height }: Size, point: Spot): Spot => ({
  x: x + (point.x - width / 2) / worldSide(zoom),
  y: y + (point.y - height / 2) / worldSide(zoom),
});

/** Moves the map by so many pixels. */
export const drag = ({ x, y, zoom }: Camera, by: Spot): Camera => ({
  x: x - by.x / worldSide(zoom),
  y: y - by.y / worldSide(zoom),
  zoom,
});

/** Changes the zoom and leaves what is under `point` there. */
export function zoomAround(camera: Camera, size: Size, zoom: number, point: Spot): Camera {
  const next = hold({ ...camera, zoom }, size).zoom;
  const [before, after] = [spotAt(camera, size, point), spotAt({ ...camera, zoom: next }, size, point)];
  return { x: camera.x + before.x - after.x, y: camera.y + before.y - after.y, zoom: next };
}

/** Where a flight is after a part of its time, from 0 to 1. */
export function flight(from: Camera, to: Camera, time: number): Camera {
  // Whoever asks for the zoom afterwards must find exactly the one that was wanted.
  if (time >= 1) return to;
  const done = 1 - (1 - time) ** 3;
  const zoom = from.zoom + (to.zoom - from.zoom) * done;
  // On the screen the way is covered evenly while the scale changes.
  const way =
    Math.abs(to.zoom - from.zoom) < 1e-6 ? done : (1 - 2 ** (from.zoom - zoom)) / (1 - 2 ** (from.zoom - to.zoom));
  return { x: from.x + (to.x - from.x) * way, y: from.y + (to.y - from.y) * way, zoom };
}
