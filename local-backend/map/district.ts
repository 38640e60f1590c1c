/*
 * Draws the parks, streets and shore road of one bank. Places are worked out in cells, counted in
 * blocks, and `place` bends and turns them into kilometres, so streets and park edges follow the
 * same curves. Parks come first because the streets are then cut where they would cross one.
 */
import type { Random } from '../content/seed.ts';
import { simplify, stretches, type Point } from './lines.ts';
import type { River, Side } from './river.ts';
import type { Draw } from './town.ts';

/** One block between local streets, in kilometres. */
const BLOCK = [0.24, 0.15] as const;
/** Every so many local streets is a main road. */
const MAIN = [6, 8] as const;
/**
 * How far, in kilometres, local streets and main roads may lie from the middle of the grid, and
 * how near to the water anything is built.
 */
const SUBURBS = 14;
const MAIN_ROADS = 22;
const FROM_WATER = 0.16;

export const FRONTS =
  'Harlan Pecan Marigold Quarry Juniper Foundry Larkin Bellamy Cedar Orchard Tanner Willow Depot Granite Mercer Hollis Alder Copper Linden Wharf Bishop Sable Fenner Clover Mason'.split(
    ' ',
  );
const LOCAL = ['Street', 'Avenue', 'Lane', 'Row', 'Drive'];
const LARGE = ['Boulevard', 'Avenue', 'Road'];

type Cell = readonly [column: number, row: number];
type Park = { from: Cell; to: Cell };

/** Streets and parks on one side of the river, on a slightly bent grid of their own. */
export function drawDistrict(draw: Draw, random: Random, river: River, side: Side, isBuilt: (at: Point) => boolean) {
  const { next, int, pick } = random;
  // In radians. The two banks turn in opposite directions, so their grids do not line up across
  // the river.
  const turn = side === 1 ? 0.1 + next() * 0.2 : -0.45 + next() * 0.25;
  const [first, second] = [next() * 6, next() * 6];
  const place = ([column, row]: Cell): Point => {
    const [a, b] = [column * BLOCK[0], row * BLOCK[1]];
    const x = a + 0.45 * Math.sin(b / 3.3 + first) + 0.12 * Math.sin(b / 1.1);
    const y = b + 0.45 * Math.sin(a / 3.9 + second) + 0.1 * Math.sin(a / 1.3);
    return [x * Math.cos(turn) - y * Math.sin(turn), x * Math.sin(turn) + y * Math.cos(turn)];
  };

  const edgeOf = ({ from: [left, bottom], to: [right, top] }: Park): Point[] => {
    const corners: Cell[] = [
      [left, bottom],
      [right, bottom],
      [right, top],
      [left, top],
      [left, bottom],
    ];
    // Eight points for each of the four sides, without the end of a side, which starts the next.
    // Point 0 is therefore the corner at `from` and point 16 the one at `to`; the label below
    // relies on that.
    return corners.slice(1).flatMap(([column, row], index) => {
      const [startColumn, startRow] = corners[index]!;
      return Array.from({ length: 8 }, (_, step) =>
        place([startColumn + ((column - startColumn) * step) / 8, startRow + ((row - startRow) * step) / 8]),
      );
    });
  };

  /** Parks fill whole blocks, so that streets run round them. */
  const parks: Park[] = [];
  for (let index = 0; index < 44; index += 1) {
    const isLarge = index % 9 === 0;
    // The first 12 tries stay within 4 kilometres on each axis, before bending, and the later ones
    // within 15.
    const reach = index < 12 ? 4 : 15;
    const size: Cell = isLarge ? MAIN : [int(1, 3), int(1, 4)];
    // Large parks snap to main roads, and their size is one main block, so main roads bound them.
    // An offset of 3.1 kilometres is column 13, which snaps to 12.
    const [column, row] = BLOCK.map((length, axis) => {
      const line = Math.round(((next() * 2 - 1) * reach) / length);
      return isLarge ? Math.round(line / MAIN[axis]!) * MAIN[axis]! : line;
    }) as [number, number];
    const park: Park = { from: [column, row], to: [column + size[0], row + size[1]] };
    const edge = edgeOf(park);
    if (edge.some((point) => river.shore(point, side) < FROM_WATER)) continue;
    parks.push(park);
    draw('poi.park', 'area', isLarge ? 10 : 12, simplify([...edge, edge[0]!]));
    if (size[0] * size[1] < 4) continue;
    const [west, east] = [edge[0]!, edge[16]!];
    const middle: Point = [(west[0] + east[0]) / 2, (west[1] + east[1]) / 2];
    draw('poi.park', 'point', isLarge ? 12 : 15, [middle], `${pick(FRONTS)} ${isLarge ? 'Park' : 'Green'}`);
  }
  // The comparisons are strict, so a street along the edge of a park stays and one through its
  // inside is cut.
  const isInPark = ([column, row]: Cell) =>
    parks.some(({ from, to }) => column > from[0] && column < to[0] && row > from[1] && row < to[1]);

  for (const axis of [0, 1] as const) {
    const across = BLOCK[axis];
    // 60 metres, counted in blocks of the other axis: 0.4 of a block along a column, 0.25 along a
    // row.
    const step = 0.06 / BLOCK[1 - axis]!;
    const lines = Math.round(MAIN_ROADS / across);
    for (let line = -lines; line <= lines; line += 1) {
      const isMain = line % MAIN[axis] === 0;
      const reach = isMain ? MAIN_ROADS : SUBURBS;
      if (Math.abs(line * across) > reach) continue;
      const end = reach / BLOCK[1 - axis]!;
      const spots: { at: Point; cell: Cell }[] = [];
      for (let way = -end; way <= end; way += step) {
        const cell: Cell = axis === 0 ? [line, way] : [way, line];
        spots.push({ at: place(cell), cell });
      }
      // Bridges are drawn from the north bank alone, on every twelfth column, so that none is
      // drawn twice.
      const hasBridge = axis === 0 && side === 1 && line % (MAIN[0] * 2) === 0;
      // The middle of a hole, 1.8 kilometres long, in those local streets that are interrupted
      // below.
      const gap = next() * 12 - 6;
      const runs = stretches(spots, ({ at, cell }) => {
        // Lets a bridge run on to the far shore road. With a half width of 0.13 the limit falls
        // from 0.16 to -0.42: the far bank is at -0.26, and the road lies 0.16 behind it.
        const beyond = hasBridge ? 2 * (river.width(at[0]) + FROM_WATER) : 0;
        if (river.shore(at, side) < FROM_WATER - beyond || isInPark(cell)) return false;
        // Every third main road also crosses open land; the others stop where the houses do.
        if (isMain) return line % (MAIN[axis] * 3) === 0 || isBuilt(at);
        // Some streets end early, so that blocks differ.
        return isBuilt(at) && (line % 3 !== 1 || Math.abs(at[1 - axis]! - gap) > 0.9);
      });
      // Chosen once for the whole line, so the pieces on both sides of a park share a name.
      const name = `${pick(FRONTS)} ${pick(isMain ? LARGE : LOCAL)}`;
      const rank = isMain ? 10 : line % 3 === 0 ? 12 : 13;
      for (const run of runs) draw(isMain ? 'road.arterial' : 'road.local', 'line', rank, run, name);
    }
  }
  const shoreRoad = `${side === 1 ? 'North' : 'South'} Shore Drive`;
  draw('road.arterial', 'line', 10, river.along(side, FROM_WATER), shoreRoad);
}
