/** Kilometres east and north of a town's middle. */
export type Point = readonly [x: number, y: number];

const LARGEST_SLIP = 0.004;

/** Leaves out the points that lie all but on the line between their neighbours. */
export function simplify(points: readonly Point[]): Point[] {
  const [start, end] = [points[0], points.at(-1)];
  if (points.length < 3 || !start || !end) return [...points];
  const [dx, dy] = [end[0] - start[0], end[1] - start[1]];
  const length = Math.hypot(dx, dy);
  let slip = LARGEST_SLIP;
  let farthest = 0;
  for (let index = 1; index < points.length - 1; index += 1) {
    const [x, y] = [points[index]![0] - start[0], points[index]![1] - start[1]];
    const distance = length < 1e-6 ? Math.hypot(x, y) : Math.abs(x * dy - y * dx) / length;
    if (distance > slip) [slip, farthest] = [distance, index];
  }
  if (!farthest) return [start, end];
  return [...simplify(points.slice(0, farthest + 1)).slice(0, -1), ...simplify(points.slice(farthest))];
}

/** The stretches of a line that pass. */
export function stretches<Spot extends { at: Point }>(spots: readonly Spot[], passes: (spot: Spot) => boolean) {
  const runs: Point[][] = [[]];
  for (const spot of spots) {
    if (passes(spot)) runs.at(-1)!.push(spot.at);
    else if (runs.at(-1)!.length) runs.push([]);
  }
  return runs.filter((run) => run.length > 3).map(simplify);
}

/** A line through what `at` gives from -1 to 1. */
export const curve = (at: (way: number) => Point): Point[] =>
  simplify(Array.from({ length: 601 }, (_, index) => at(index / 300 - 1)));
