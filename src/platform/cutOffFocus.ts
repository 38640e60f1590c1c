import type { RefObject } from 'react';

/** Tells that something in the cut-off part of a view has taken the focus, which only browsers allow. */
export function useCutOffFocus(_view: RefObject<unknown>, _onFocus: () => void): void {}
