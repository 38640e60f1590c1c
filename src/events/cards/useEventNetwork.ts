import { useNetworkMapValue } from '@/services/lists';
import type { FightEvent } from '@/services/records';

export type EventNetworks = Pick<FightEvent, 'networks' | 'main_network_id'>;

/** The network that stands for all of an event's, and how many others carry it; nothing when none is known. */
export function useEventNetwork({ networks, main_network_id: mainId }: EventNetworks) {
  const known = useNetworkMapValue();
  const { id, total_count: total } = Array.isArray(networks)
    ? { id: networks[0]?.id ?? 0, total_count: networks.length }
    : networks;
  const network = (mainId ? known[mainId] : undefined) ?? known[id];
  return network && total ? { name: network.name, others: Math.max(0, total - 1) } : undefined;
}
