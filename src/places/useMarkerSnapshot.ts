import { useEffect, useState } from 'react';

const DRAWING = 400;

/**
 * True for a short time after `key` has changed. `key` holds all that decides on a marker's look: only meanwhile does
 * the map take new pictures of it.
 */
export function useMarkerSnapshot(key: string): boolean {
  const [pictured, setPictured] = useState<string>();
  useEffect(() => {
    const timer = setTimeout(() => setPictured(key), DRAWING);
    return () => clearTimeout(timer);
  }, [key]);
  return pictured !== key;
}
