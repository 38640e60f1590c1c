/*
 * Turns the world-atlas topology into shapes for the map. Shared borders are first decoded into
 * degrees, then joined into one ring for each area of a country, and rings that cross the 180th
 * meridian are unfolded. Each country yields its areas and one label, placed by its largest area.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { MapShape } from '../../src/platform/browserMap/mapShape';

type Position = [longitude: number, latitude: number];
/** Borders are kept once for both countries; a negative number is one to be followed backwards. */
type Topology = {
  /**
   * The first position of an arc counts from zero, each later one from the position before it, in
   * whole steps that `transform` turns into degrees.
   */
  arcs: Position[][];
  transform: { scale: Position; translate: Position };
  objects: {
    countries: {
      geometries: ({ properties: { name: string } } & (
        | { type: 'Polygon'; arcs: number[][] }
        | { type: 'MultiPolygon'; arcs: number[][][] }
      ))[];
    };
  };
};

const spanOf = (ring: readonly Position[], axis: 0 | 1): readonly [from: number, size: number] => {
  const values = ring.map((at) => at[axis]);
  const from = Math.min(...values);
  return [from, Math.max(...values) - from];
};

/** A land that begins on one edge of the map and ends on the other goes on beyond the edge. */
function unfold(ring: readonly Position[]): Position[] {
  // From 179 to -179 the way is -358, so the shift grows by 360 and the point becomes 181. Ways
  // are measured between the untouched longitudes, so a shift is not counted twice.
  let shift = 0;
  return ring.map(([longitude, latitude], index) => {
    const way = longitude - (ring[index - 1]?.[0] ?? longitude);
    if (Math.abs(way) > 180) shift -= 360 * Math.sign(way);
    return [longitude + shift, latitude];
  });
}

/** The countries of the world, in large strokes. */
export function drawCountries(): MapShape[] {
  const file = createRequire(import.meta.url).resolve('world-atlas/countries-110m.json');
  const { arcs, transform, objects } = JSON.parse(readFileSync(file, 'utf8')) as Topology;
  const { scale, translate } = transform;
  const borders = arcs.map((arc) => {
    let [x, y] = [0, 0];
    return arc.map(([dx, dy]): Position => {
      [x, y] = [x + dx, y + dy];
      return [+(x * scale[0] + translate[0]).toFixed(2), +(y * scale[1] + translate[1]).toFixed(2)];
    });
  });
  // `~` turns -1 into 0 and -3 into 2. `toReversed` copies, as the neighbour needs the same border
  // forwards. Each part drops its first point, which repeats the end of the part before; the
  // ring's very first point comes back as the end of its last part.
  const toRing = (parts: number[]) =>
    parts.flatMap((part) => (part < 0 ? borders[~part]!.toReversed() : borders[part]!).slice(1));

  return objects.countries.geometries.flatMap((country) => {
    const areas = country.type === 'Polygon' ? [country.arcs] : country.arcs;
    // The first ring of an area is its outline; holes are left out.
    const rings = areas.map(([outline]) => unfold(toRing(outline!)));
    const sizes = rings.map((ring) => ({ x: spanOf(ring, 0), y: spanOf(ring, 1) }));
    // Size here is that of the bounding box in degrees, not true area.
    const { x, y } = sizes.toSorted((a, b) => b.x[1] * b.y[1] - a.x[1] * a.y[1])[0]!;
    // The shorter side of the box sets the rank: 9 degrees give 6 - log2(4) = 4, and from about 31
    // degrees on it stays at 2.5.
    const label: MapShape = {
      kind: 'administrative.country',
      form: 'point',
      rank: Math.max(2.5, 6 - Math.log2(1 + Math.min(x[1], y[1]) / 3)),
      name: country.properties.name,
      points: [[x[0] + x[1] / 2, y[0] + y[1] / 2]],
    };
    return [...rings.map((points): MapShape => ({ kind: 'landscape', form: 'area', rank: 0, points })), label];
  });
}
