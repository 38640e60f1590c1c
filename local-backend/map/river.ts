import type { Random } from '../content/seed.ts';
import { simplify, type Point } from './lines.ts';

/** North or south of the water. */
export type Side = 1 | -1;

export type River = ReturnType<typeof createRiver>;

/** Runs through the town from west to east, and widens to a lake once. */
export function createRiver({ next, chance }: Random, reach: number) {
  const [first, second, third] = [next() * 6, next() * 6, next() * 6];
  const lake = (4 + next() * 3) * (chance(0.5) ? -1 : 1);
  const middle = (x: number) =>
    1.7 * Math.sin(x / 4.6 + first) + 0.6 * Math.sin(x / 1.9 + second) - 1.7 * Math.sin(first) - 1.1;
  const slope = (x: number) => Math.hypot(1, (middle(x + 0.01) - middle(x - 0.01)) / 0.02);
  /** Half of it. */
  const width = (x: number) => 0.13 + 0.04 * Math.sin(x / 2.3 + third) + 0.75 * Math.exp(-(((x - lake) / 1.5) ** 2));

  return {
    lake: [lake, middle(lake)] as Point,
    bend: [-lake * 0.7, middle(-lake * 0.7)] as Point,
    width,
    /** Kilometres from the water on that side; less than 0 beyond the bank. */
    shore: ([x, y]: Point, side: Side) => ((y - middle(x)) / slope(x)) * side - width(x),
    /** A line along one bank, so far from the water. */
    along(side: Side, distance: number, from = -reach, to = reach): Point[] {
      const points: Point[] = [];
      for (let x = from; x <= to; x += 0.08) points.push([x, middle(x) + side * (width(x) + distance) * slope(x)]);
      return simplify(points);
    },
  };
}
