import type { MapShape } from './mapShape';
import { project, worldSide, type Spot } from './projection';

/** Paths are drawn in pixels of this zoom, counted from the drawing's origin. */
export const PATH_SIDE = worldSide(12);

type Layer = { kind: string; rank: number; isArea: boolean; path: Path2D };
export type Label = Spot & { kind: string; rank: number; name: string };
/** `ways` are the lengths from the start to each point. */
export type Street = { kind: string; rank: number; name: string; points: Spot[]; ways: number[] };

export type Drawing = { origin: Spot; layers: Layer[]; labels: Label[]; streets: Street[] };

/** From the ground up. */
const ORDER = [
  'landscape',
  'poi.park',
  'water',
  'road.local',
  'road.arterial',
  'road.highway',
  'road.highway.controlled_access',
];

const byRank = (a: { rank: number }, b: { rank: number }) => a.rank - b.rank;

/** Gathers shapes of a kind in one path, so that a frame draws some twenty paths instead of a thousand lines. */
export function createDrawing(shapes: readonly MapShape[], origin: Spot): Drawing {
  const layers = new Map<string, Layer>();
  const labels: Label[] = [];
  const streets: Street[] = [];
  for (const { kind, form, rank, name, points } of shapes) {
    const spots = points.map(([longitude, latitude]) => {
      const { x, y } = project({ latitude, longitude });
      return { x: (x - origin.x) * PATH_SIDE, y: (y - origin.y) * PATH_SIDE };
    });
    if (form === 'point') {
      if (name && spots[0]) labels.push({ kind, rank, name, ...spots[0] });
      continue;
    }
    const key = `${kind} ${rank}`;
    const layer = layers.get(key) ?? { kind, rank, isArea: form === 'area', path: new Path2D() };
    layers.set(key, layer);
    for (const [index, { x, y }] of spots.entries()) {
      if (index) layer.path.lineTo(x, y);
      else layer.path.moveTo(x, y);
    }
    if (layer.isArea) layer.path.closePath();
    else if (name) {
      let way = 0;
      const ways = spots.map(({ x, y }, index) => {
        const before = spots[index - 1];
        return before ? (way += Math.hypot(x - before.x, y - before.y)) : 0;
      });
      streets.push({ kind, rank: rank + (kind === 'road.local' ? 2 : 3), name, points: spots, ways });
    }
  }
  return {
    origin,
    layers: [...layers.values()].sort((a, b) => ORDER.indexOf(a.kind) - ORDER.indexOf(b.kind)),
    labels: labels.sort(byRank),
    streets: streets.sort(byRank),
  };
}
