import { useEffect, type DependencyList } from 'react';
import { useLatest } from './useLatest';

/** Runs `effect` once the dependencies have rested for `duration` ms. */
export function useDebounceEffect(
  effect: () => unknown,
  dependencies: DependencyList,
  { duration }: { duration: number },
): void {
  const latest = useLatest({ effect });
  useEffect(() => {
    const bound = latest.effect;
    const timer = setTimeout(() => void bound(), duration);
    return () => clearTimeout(timer);
    // oxlint-disable-next-line react-hooks/exhaustive-deps -- the caller lists them
  }, [...dependencies, duration, latest]);
}
