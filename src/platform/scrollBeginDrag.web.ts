import { useEffect, useMemo, useRef } from 'react';
import { keyboard } from './keyboard';
import type { ScrollBeginDragProps } from './scrollBeginDrag';

export type { ScrollBeginDragProps } from './scrollBeginDrag';

/** A pause this long ends a turn of the wheel. */
const WHEEL_PAUSE = 200;

/**
 * Browsers report no drags of a scroll view: a finger's first movement counts as one, and each turn of the wheel. React
 * Native Web takes every scrolling for one, also the app's own, and the focus from whoever is typing.
 */
export function useScrollBeginDrag({ onScrollBeginDrag, keyboardDismissMode = 'none' }: ScrollBeginDragProps): object {
  const isDismissing = keyboardDismissMode !== 'none';
  const latest = useRef(onScrollBeginDrag);
  useEffect(() => {
    latest.current = onScrollBeginDrag;
  });
  const isUsed = onScrollBeginDrag !== undefined || isDismissing;

  return useMemo(() => {
    if (!isUsed) return {};
    let isDragging = false;
    let lastWheel = -Infinity;
    const begin = (event: object) => {
      if (isDismissing && keyboard.isVisible()) keyboard.dismiss();
      latest.current?.(event as Parameters<NonNullable<typeof latest.current>>[0]);
    };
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
  }, [isUsed, isDismissing]);
}
