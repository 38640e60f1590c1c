/** Browsers would scroll a field that is still on its way into sight, where nobody could scroll back. */
export const focusInPlace = (field: HTMLElement | null): void => field?.focus({ preventScroll: true });
