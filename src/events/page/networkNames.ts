import type { FightEvent, Network } from '@/services/records';

/** The names of an event's networks, the main one first; the catalogue's names win over the event's own. */
export function getOrderedNetworkNames(
  networks: FightEvent['networks'] | Network | null | undefined,
  mainNetworkAlias: string | null | undefined,
  networkMap: Record<number, Network>,
): string[] {
  if (!networks) return [];
  if (!Array.isArray(networks)) return [networkMap[networks.id]?.name ?? ''].filter(Boolean);
  const known = networks.map((network) => networkMap[network.id] ?? network);
  const isMain = ({ alias }: Network) => Boolean(mainNetworkAlias) && alias === mainNetworkAlias;
  return [...known.filter(isMain), ...known.filter((network) => !isMain(network))]
    .map((network) => network.name || (networks.find(({ id }) => id === network.id)?.name ?? ''))
    .filter(Boolean);
}
