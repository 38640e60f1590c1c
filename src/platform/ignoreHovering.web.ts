/**
 * A phone's app has nothing that shows only under a mouse. Without this, whatever can be pressed is drawn again when
 * the mouse comes to it, and keeps the screen that the mouse came from.
 */
export function ignoreHovering(): void {
  addEventListener('pointerenter', (event) => event.stopImmediatePropagation(), true);
}
