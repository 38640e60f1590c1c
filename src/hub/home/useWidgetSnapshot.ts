/*
 * Rebuilds the next-fight snapshot when the events, the networks or the post change, and passes it
 * on to be stored.
 */
import { useEffect } from 'react';
import { logError } from '@/core/crashLog';
import { buildNextFightWidgetSnapshot, setNextFightWidgetSnapshot } from '@/core/utils';
import { useNetworkMapValue } from '@/services/lists';
import type { FightEvent, NewsData } from '@/services/records';

/** Tells the home-screen widget what comes next. */
export function useWidgetSnapshot(upcoming: readonly FightEvent[] | undefined, post: NewsData | undefined): void {
  const networks = useNetworkMapValue();
  useEffect(() => {
    const snapshot = upcoming && buildNextFightWidgetSnapshot(upcoming, networks, Date.now(), post);
    // While the events are still undefined nothing is written, and a failed write is logged
    // without disturbing the screen.
    if (snapshot) setNextFightWidgetSnapshot(snapshot).catch(logError);
  }, [upcoming, networks, post]);
}
