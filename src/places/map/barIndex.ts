import Flatbush from 'flatbush';
import type { LatLng, Region } from '@/platform/SystemMap';
import type { BarsData } from '@/services/records';

/** The places on a plane of degrees. */
type BarIndex = { places: readonly BarsData[]; tree: Flatbush | undefined };

export function barIndexInit(places: readonly BarsData[]): BarIndex {
  // It can't be built without a place.
  if (places.length === 0) return { places, tree: undefined };
  const tree = new Flatbush(places.length);
  for (const { attributes } of places) {
    const { latitude, longitude } = attributes.address.coordinates;
    tree.add(longitude, latitude);
  }
  tree.finish();
  return { places, tree };
}

const found = ({ places }: BarIndex, positions: readonly number[] = []) =>
  positions.map((position) => places[position]!);

/** The places in a region. */
export function barIndexSearch(index: BarIndex, region: Region): BarsData[] {
  const { latitude, longitude } = region;
  const [height, width] = [Math.abs(region.latitudeDelta) / 2, Math.abs(region.longitudeDelta) / 2];
  return found(index, index.tree?.search(longitude - width, latitude - height, longitude + width, latitude + height));
}

/** The nearest places first, at most `count` of them and none farther than so many degrees. */
export const barIndexFindNearPin = (
  index: BarIndex,
  { latitude, longitude }: LatLng,
  count: number,
  farthest: number,
): BarsData[] => found(index, index.tree?.neighbors(longitude, latitude, count, farthest));
