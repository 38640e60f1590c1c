/** Whoever uses a keyboard goes on from there, too. */
export function moveFocus(view: unknown): void {
  const element = view as HTMLElement | null;
  // Without a tabindex, a plain element such as a div ignores focus(); -1 lets it take focus but
  // keeps it out of the Tab order.
  if (element && !element.hasAttribute('tabindex')) element.tabIndex = -1;
  element?.focus({ preventScroll: true });
}

export function offerFocus(view: unknown): void {
  if (document.activeElement === document.body) moveFocus(view);
}

export function holdFocus(): () => void {
  const held = document.activeElement;
  return () => moveFocus(held);
}
