/*
 * Makes up a whole town in kilometres around its middle and returns it in degrees. The river comes
 * first, since meadows, water and both districts are measured from it; the ring road, motorways
 * and names of quarters are then laid over the same plane. Each part adds to one list through
 * `draw`, which does the conversion.
 */
import type { MapShape, MapTown } from '../../src/platform/browserMap/mapShape';
import { random } from '../content/seed.ts';
import { drawDistrict, FRONTS } from './district.ts';
import { curve, type Point } from './lines.ts';
import { createRiver, type Side } from './river.ts';

const FARTHEST = 48;
const HOUSES = 14;
const KILOMETRES_IN_DEGREE = { latitude: 110.57, longitude: 111.32 };

const QUARTERS =
  'Old Foundry|Bellamy Heights|Millrace|Harlan Park|East Quarry|Northgate|Tannery Row|Lower Wharf|Linden Hill|Saddle Creek|Copper Flats|Westmere|Orchard End|St. Odell|Fennerton|Juniper Grove'.split(
    '|',
  );

export type Draw = (
  kind: string,
  form: MapShape['form'],
  rank: number,
  points: readonly Point[],
  name?: string,
) => void;

/** Makes up a town with a river, a lake, parks, streets on both banks and motorways. */
export function drawTown({ name: town, latitude, longitude }: MapTown): MapShape[] {
  const shapes: MapShape[] = [];
  // A degree of longitude shrinks towards the poles: at 60 degrees north it is half of 111.32,
  // about 55.7 kilometres.
  const eastward = KILOMETRES_IN_DEGREE.longitude * Math.cos((latitude * Math.PI) / 180);
  const toDegrees = ([x, y]: Point) =>
    [+(longitude + x / eastward).toFixed(5), +(latitude + y / KILOMETRES_IN_DEGREE.latitude).toFixed(5)] as const;
  const draw: Draw = (kind, form, rank, points, name) =>
    void shapes.push({ kind, form, rank, name, points: points.map(toDegrees) });

  // The river and the town take numbers from this one source in turn, so an added or moved call
  // changes what the later ones receive.
  const chance = random('town', town);
  const { next, pick, shuffle } = chance;
  const river = createRiver(chance, FARTHEST);
  // Offsets for the waves below. `first` turns the three bulges of the built-up middle, whose
  // radius runs between 3.9 and 7.1 kilometres.
  const [first, second, third] = [next() * 6, next() * 6, next() * 6];
  /** Houses stand close in the middle and in patches further out. */
  const isBuilt = ([x, y]: Point) =>
    Math.hypot(x, y) < 5.5 + 1.6 * Math.sin(Math.atan2(y, x) * 3 + first) ||
    (Math.hypot(x, y) < HOUSES &&
      Math.sin(x / 1.7 + second) + Math.sin(y / 1.5 + third) + Math.sin((x + y) / 2.6) > 0.75);

  for (const side of [1, -1] as Side[]) {
    const start = next() * 6 - 5;
    const meadow = river.along(side, 0.16, start, start + 4);
    // The inner edge lies 0.05 kilometres inside the water, so no gap opens along the bank. It is
    // reversed so that the outline runs round instead of crossing itself.
    draw('poi.park', 'area', 11, [...meadow, ...river.along(side, -0.05, start, start + 4).reverse()]);
  }
  draw('water', 'area', 0, [...river.along(1, 0), ...river.along(-1, 0).reverse()]);
  draw('water', 'point', 11, [river.lake], `${pick(FRONTS)} Lake`);
  draw('water', 'point', 13, [river.bend], `${pick(FRONTS)} River`);
  // Each bank has a source of its own, so a change in the drawing of one does not shift the other.
  for (const side of [1, -1] as Side[]) drawDistrict(draw, random(town, side), river, side, isBuilt);

  // `way` goes from -1 to 1, once round the circle. Both waves have the same value at either end,
  // so the ring meets itself; the first point then replaces the last to close it exactly.
  const ring = curve((way) => {
    const reach = 8.2 + 0.9 * Math.sin(way * Math.PI * 2 + first) + 0.5 * Math.sin(way * Math.PI * 3 + second);
    return [reach * 1.1 * Math.cos(way * Math.PI), reach * Math.sin(way * Math.PI)];
  });
  draw('road.highway', 'line', 8, [...ring.slice(0, -1), ring[0]!], 'Ring 9');
  const motorways: [string, (way: number) => Point][] = [
    ['M 14', (way) => [1.9 + 1.2 * Math.sin(way * 5 + second) + way * 9, way * FARTHEST]],
    ['M 3', (way) => [way * FARTHEST, 3.1 + 1.3 * Math.sin(way * 6 + third) - way * 7]],
  ];
  for (const [name, at] of motorways) draw('road.highway.controlled_access', 'line', 5, curve(at), name);

  for (const [index, name] of shuffle(QUARTERS).entries()) {
    const reach = 1.9 + index * 0.62;
    // 2.4 radians are about 137 degrees, which spreads the names in a spiral. The sixteenth lies
    // 1.9 + 15 * 0.62 = 11.2 kilometres out.
    const angle = index * 2.4 + first;
    const at: Point = [reach * Math.cos(angle), reach * Math.sin(angle)];
    draw('administrative.neighborhood', 'point', index < 7 ? 11.5 : 12.5, [at], name);
  }
  return shapes;
}
