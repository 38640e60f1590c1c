import { useEffect, useMemo, useRef } from 'react';
import type { ScrollBeginDrag } from './scrollBeginDrag';

export type { ScrollBeginDrag } from './scrollBeginDrag';

/** A pause this long ends a turn of the wheel. */
const WHEEL_PAUSE = 200;

/** Browsers report no drags of a scroll view: a finger's first movement counts as one, and each turn of the wheel. */
export function useScrollBeginDrag(onScrollBeginDrag: ScrollBeginDrag): object {
  const latest = useRef(onScrollBeginDrag);
  useEffect(() => {
    latest.current = onScrollBeginDrag;
  });
  const isUsed = onScrollBeginDrag !== undefined;

  return useMemo(() => {
    if (!isUsed) return {};
    let isDragging = false;
    let lastWheel = -Infinity;
    const begin = (event: object) => latest.current?.(event as Parameters<NonNullable<ScrollBeginDrag>>[0]);
    return {
      onTouchStart: () => {
        isDragging = false;
      },
      onTouchMove: (event: object) => {
        if (!isDragging) begin(event);
        isDragging = true;
      },
      onWheel: (event: { timeStamp: number }) => {
        if (event.timeStamp - lastWheel > WHEEL_PAUSE) begin(event);
        lastWheel = event.timeStamp;
      },
    };
  }, [isUsed]);
}
