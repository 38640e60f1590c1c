/*
 * Waits until the visible places settle, then reports those that were not there the last time it
 * looked.
 */
import { useAtomValue } from 'jotai';
import { useEffect, useRef } from 'react';
import { store } from '@/core/store';
import { api } from '@/services/api';
import { lastVisibleRegionAtom, visibleBarsSelector } from '../state';

/**
 * In milliseconds. Each change of the places clears the timer, so a moving map reports nothing
 * until it rests.
 */
const PAUSE = 250;

/** Reports each place once when it comes into view, and again when it comes back. */
export function useBarMarkerImpressions(): void {
  const places = useAtomValue(visibleBarsSelector);
  const { logEvent } = api.useBarAnalytics();
  const reported = useRef(new Set<number>());

  useEffect(() => {
    const timer = setTimeout(() => {
      // Read when the timer fires and not subscribed to, so a new region alone doesn't restart the
      // pause.
      const { latitude, longitude, latitudeDelta, longitudeDelta } = store.get(lastVisibleRegionAtom);
      const metadata = { map_region: { latitude, longitude, latitudeDelta, longitudeDelta } };
      for (const { id, name } of places.map(({ attributes }) => attributes)) {
        if (!name || reported.current.has(id)) continue;
        logEvent({ event_type: 'bar_marker_visible', bar_id: id, bar_name: name, metadata });
      }
      // Replaced, not added to: a place that has left is forgotten and counts as new when it
      // returns.
      reported.current = new Set(places.map(({ attributes }) => attributes.id));
    }, PAUSE);
    return () => clearTimeout(timer);
  }, [places, logEvent]);
}

/** Beside the map inside its provider. */
export function BarMarkerImpressionTracker(): null {
  useBarMarkerImpressions();
  return null;
}
