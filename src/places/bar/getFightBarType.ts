import { barShowsEvent } from '@/services/api';
import type { BarsData, Network } from '@/services/records';

export type FightBarType = 'featured' | 'default' | 'unknown';

/** How sure it is that a place shows an event on these networks. */
export function getFightBarType(place: BarsData, networks?: readonly Pick<Network, 'id'>[]): FightBarType {
  if (place.attributes.is_featured === 1) return 'featured';
  return barShowsEvent(place, networks) ? 'default' : 'unknown';
}
