/** Escape stands for the back button. Modals take theirs on the way up, so this hears the rest. */
export function onBackKey(press: () => void): void {
  globalThis.window?.addEventListener('keyup', (event) => {
    if (event.key === 'Escape' && !event.isComposing && !event.defaultPrevented) press();
  });
}
