import { useEffect, useRef } from 'react';
import type { SnappingProps } from './snapping';

export type { SnappingProps } from './snapping';

/** Turns of the wheel that follow one another this fast are one movement. */
const PAUSE = 120;

/**
 * The browser's own snapping needs every place of the row in the page, and disturbs whoever scrolls by script. So the
 * row slides to the nearest place after it has been let go.
 */
export function useSnapping(getNode: () => unknown, offsets: number[]): SnappingProps {
  const latest = useRef({ getNode, offsets });
  useEffect(() => {
    latest.current = { getNode, offsets };
  });

  useEffect(() => {
    const node = latest.current.getNode() as HTMLElement | null;
    if (!node) return undefined;
    const listeners = new AbortController();
    const options = { signal: listeners.signal, passive: true };
    let isHeld = false;
    let timer: ReturnType<typeof setTimeout> | undefined;

    const rest = () => {
      clearTimeout(timer);
      if (isHeld) return;
      timer = setTimeout(() => {
        const last = node.scrollWidth - node.clientWidth;
        const places = latest.current.offsets.map((offset) => Math.min(Math.max(offset, 0), last));
        const distance = (place: number) => Math.abs(place - node.scrollLeft);
        const nearest = places.reduce((best, place) => (distance(place) < distance(best) ? place : best), Infinity);
        // React Native Web puts its own `scrollTo` in place of the element's.
        const left = nearest - node.scrollLeft;
        if (Number.isFinite(nearest) && Math.abs(left) >= 1) node.scrollBy({ left, behavior: 'smooth' });
      }, PAUSE);
    };
    const take = () => {
      isHeld = true;
      clearTimeout(timer);
    };
    const letGo = () => {
      if (isHeld) {
        isHeld = false;
        rest();
      }
    };
    node.addEventListener('mousedown', take, options);
    node.addEventListener('touchstart', take, options);
    addEventListener('mouseup', letGo, options);
    addEventListener('touchend', letGo, options);
    addEventListener('touchcancel', letGo, options);
    node.addEventListener('scrollend', rest, options);
    return () => {
      clearTimeout(timer);
      listeners.abort();
    };
  }, []);
  return {};
}

export const useIntervalSnapping = (getNode: () => unknown, interval: number, count: number): SnappingProps =>
  useSnapping(
    getNode,
    Array.from({ length: count }, (_, index) => index * interval),
  );
