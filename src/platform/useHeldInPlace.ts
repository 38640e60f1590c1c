import type { RefObject } from 'react';

/** Keeps a view where it was laid out, which only browsers put in question. */
export function useHeldInPlace(_view: RefObject<unknown>): void {}
