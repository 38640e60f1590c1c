/*
 * Merges a bar's announced events with upcoming ones on its networks, drops repeats by id, sorts
 * and caps them, then splits them by the clock.
 */
import { latestOnly } from '@/core/utils';
import { barsLinkedEventToFightEvents, isBarsLinkedEventUpcoming } from '@/services/api';
import { bySoonest } from '@/services/lists';
import type { BarsData, FightEvent } from '@/services/records';

/**
 * Caps both lists together: with three live events, at most seven upcoming ones are left.
 */
const MOST = 10;

const mainNetworkId = ({ main_network_id: id, networks }: FightEvent): number | undefined =>
  id || (Array.isArray(networks) ? networks[0]?.id : networks?.id);

/** The next events that a bar shows: those it has announced, and those on its networks. */
export function barEvents(bar: BarsData, upcoming: readonly FightEvent[] = [], now = Date.now()) {
  const { events, networksMap } = bar.relations;
  const announced = events.filter((event) => isBarsLinkedEventUpcoming(event, now)).map(barsLinkedEventToFightEvents);
  const onNetworks = upcoming.filter((event) => networksMap[mainNetworkId(event) ?? 0]);
  const next = latestOnly([...announced, ...onNetworks], ({ id }) => id)
    .sort(bySoonest)
    .slice(0, MOST);
  // Both bounds are strict, so an event that starts exactly at now is still upcoming.
  return {
    live: next.filter(({ start_at, finish_at }) => start_at < now && now < finish_at),
    upcoming: next.filter(({ start_at }) => !(start_at < now)),
  };
}
