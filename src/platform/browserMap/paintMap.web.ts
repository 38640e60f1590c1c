import { PATH_SIDE, type Drawing } from './drawing.web';
import type { MapColours } from './mapColours';
import { TOWN_ZOOM } from './mapData.web';
import { createLabelPainter } from './paintLabels.web';
import { worldSide, type Camera, type Size, type Spot } from './projection';

/** Widths of roads at the zooms 10, 13 and 16. */
const WIDTHS: Record<string, readonly [number, number, number]> = {
  'road.local': [0.3, 1, 7],
  'road.arterial': [0.7, 2.6, 11],
  'road.highway': [1.6, 4, 14],
  'road.highway.controlled_access': [2, 5, 16],
};
const EDGE = 1.4;
/** From the halo to the dot. */
const HERE = [
  [22, '#1a73e826'],
  [9, '#ffffff'],
  [6.5, '#1a73e8'],
] as const;

function roadWidth(kind: string, zoom: number): number {
  const [far, middle, near] = WIDTHS[kind] ?? [1, 1, 1];
  return zoom < 13
    ? far * (middle / far) ** ((Math.max(zoom, 7) - 10) / 3)
    : middle * (near / middle) ** ((zoom - 13) / 3);
}

export type Painting = Size & {
  camera: Camera;
  /** Device pixels to a pixel. */
  ratio: number;
  colours: MapColours;
  world: Drawing | undefined;
  towns: readonly Drawing[];
  /** Where the user is. */
  here: Spot | undefined;
};

export function paintMap(context: CanvasRenderingContext2D, painting: Painting): void {
  const { camera, width, height, ratio, colours, world, towns } = painting;
  const { zoom } = camera;
  const scale = worldSide(zoom) / PATH_SIDE;
  const isTown = zoom >= TOWN_ZOOM;
  const drawings = isTown ? towns : world ? [world] : [];

  context.setTransform(ratio, 0, 0, ratio, 0, 0);
  context.fillStyle = colours(isTown || !world ? 'landscape' : 'water', 'geometry.fill') ?? '#fff';
  context.fillRect(0, 0, width, height);
  context.lineJoin = 'round';
  context.lineCap = 'round';

  for (const { origin, layers } of drawings) {
    const left = width / 2 + (origin.x - camera.x) * worldSide(zoom);
    const top = height / 2 + (origin.y - camera.y) * worldSide(zoom);
    context.setTransform(ratio * scale, 0, 0, ratio * scale, ratio * left, ratio * top);
    for (const { kind, path, isArea, rank } of layers) {
      const colour = colours(kind, 'geometry.fill');
      if (!isArea || rank > zoom || !colour) continue;
      context.fillStyle = colour;
      context.fill(path);
      const border = isTown ? undefined : colours('administrative.country', 'geometry.stroke');
      if (!border) continue;
      context.strokeStyle = border;
      context.globalAlpha = 0.5;
      context.lineWidth = 0.7 / scale;
      context.stroke(path);
      context.globalAlpha = 1;
    }
    // All edges lie below all roads, so that crossings stay open.
    for (const part of ['geometry.stroke', 'geometry.fill'] as const) {
      if (part === 'geometry.stroke' && zoom < 11) continue;
      for (const { kind, path, isArea, rank } of layers) {
        const colour = colours(kind, part);
        if (isArea || rank > zoom + 0.5 || !colour) continue;
        context.strokeStyle = colour;
        context.lineWidth = (roadWidth(kind, zoom) + (part === 'geometry.stroke' ? EDGE : 0)) / scale;
        context.stroke(path);
      }
    }
  }

  const labels = createLabelPainter(context, painting, scale);
  for (const drawing of drawings) labels.paint(drawing);
  if (painting.here) paintHere(context, painting, painting.here);
}

function paintHere(context: CanvasRenderingContext2D, { camera, width, height, ratio }: Painting, here: Spot): void {
  const side = worldSide(camera.zoom);
  const [x, y] = [width / 2 + (here.x - camera.x) * side, height / 2 + (here.y - camera.y) * side];
  context.setTransform(ratio, 0, 0, ratio, 0, 0);
  for (const [radius, colour] of HERE) {
    context.fillStyle = colour;
    context.beginPath();
    context.arc(x, y, radius, 0, 2 * Math.PI);
    context.fill();
  }
}
