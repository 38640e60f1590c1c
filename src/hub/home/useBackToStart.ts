import { useLayoutEffect, useRef, type RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** Takes a row back to its first card when it shows others; one that has just come stands there already. */
export function useBackToStart(row: RefObject<React.ComponentRef<typeof ScrollView> | null>, shown: unknown): void {
  const last = useRef(shown);
  useLayoutEffect(() => {
    if (last.current === shown) return;
    last.current = shown;
    row.current?.scrollTo({ x: 0, animated: false });
  }, [row, shown]);
}
