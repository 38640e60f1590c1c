/** Gives a text field the focus, and moves nothing for it. */
export const focusInPlace = (field: { focus(): void } | null): void => field?.focus();
