/*
 * Turns the callback of a view's `measure` into a promise, passing width on as `w` while height
 * keeps its name.
 */
import type { RefObject } from 'react';

export type LayoutMeasure = { x: number; y: number; w: number; height: number; pageX: number; pageY: number };

type Measurable = {
  measure(callback: (x: number, y: number, width: number, height: number, pageX: number, pageY: number) => void): void;
};

/** Where a view stands in its parent and on the screen. */
export const getLayoutMeasure = (ref: RefObject<unknown>): Promise<LayoutMeasure> =>
  new Promise((resolve) => {
    const view = ref.current as Measurable | null;
    // Thrown inside the executor, so it reaches the caller as a rejected promise.
    if (!view) throw new Error('Nothing to measure');
    view.measure((x, y, w, height, pageX, pageY) => resolve({ x, y, w, height, pageX, pageY }));
  });
