/** Browsers move the focus to whatever the mouse is pressed on. */
export const keepFocus = { onMouseDown: (event: Event) => event.preventDefault() };
