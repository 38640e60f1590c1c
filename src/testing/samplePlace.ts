/*
 * Builds a place from defaults and the given fields, which win; networks and events are taken out
 * first, because they belong to the relations and not to the attributes.
 */
import type { BarsData, BarsLinkedEvent } from '@/services/records';

type Fields = Partial<BarsData['attributes']> & { networks?: number[]; events?: Partial<BarsLinkedEvent>[] };

/** A place so many degrees north of 40, -70. */
export function samplePlace(id: number, north: number, { networks = [], events = [], ...fields }: Fields = {}) {
  const attributes = {
    id,
    uuid: `place-${id}`,
    name: `Place ${id}`,
    is_featured: 0,
    types: ['boxing_bar'],
    address: { text: 'Main Street', components: {}, coordinates: { latitude: 40 + north, longitude: -70 } },
    ...fields,
  };
  // [3, 5] becomes { 3: true, 5: true }; the networks list beside it stays empty.
  const networksMap = Object.fromEntries(networks.map((network) => [network, true]));
  return { attributes, relations: { networks: [], networksMap, events } } as unknown as BarsData;
}
