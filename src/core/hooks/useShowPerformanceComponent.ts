/*
 * Counts animation frames in an effect and then turns `show` on; when loading starts again, the
 * content is hidden and the count begins anew.
 */
import { useEffect, useState } from 'react';

export type ShowPerformanceOptions = { enabled?: boolean; loading?: boolean; interactions?: number };

/** Puts heavy content off for some frames, so that the screen itself shows at once. */
export function useShowPerformanceComponent({
  enabled = true,
  loading = false,
  interactions = 1,
}: ShowPerformanceOptions = {}): { show: boolean } {
  const [show, setShow] = useState(false);
  const isWaiting = enabled && loading;
  const [wasWaiting, setWasWaiting] = useState(isWaiting);
  // Set while rendering, not in an effect, so that the old content isn't committed once more.
  if (isWaiting !== wasWaiting) {
    setWasWaiting(isWaiting);
    if (isWaiting) setShow(false);
  }
  useEffect(() => {
    if (!enabled || loading) return undefined;
    let frame: number | undefined;
    let count = 0;
    const step = () => {
      count += 1;
      if (count > interactions) setShow(true);
      else frame = requestAnimationFrame(step);
    };
    // The first step needs no frame: with `interactions` 1, one frame passes before the content
    // shows.
    step();
    return () => {
      if (frame !== undefined) cancelAnimationFrame(frame);
    };
  }, [enabled, loading, interactions]);
  return { show: !enabled || show };
}
