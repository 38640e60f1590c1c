import { browserChoice } from '../browser';
import type { KeyboardMetrics } from '../types/device';

const DRAWN_HEIGHT = 291;
/** A browser's own bars are lower than this, every keyboard is higher. */
const LEAST_HEIGHT = 120;

/** `?keyboard=on` plays a phone's keyboard in a desktop browser. */
export const isKeyboardDrawn = browserChoice('keyboard', ['on', 'off'], 'off') === 'on';

const NO_TEXT = ['button', 'checkbox', 'color', 'file', 'image', 'radio', 'range', 'reset', 'submit'];

const isTextField = (element: Element | null): boolean =>
  element instanceof HTMLInputElement
    ? !NO_TEXT.includes(element.type)
    : element instanceof HTMLTextAreaElement || (element as HTMLElement | null)?.isContentEditable === true;

export function watchTextFields(onChange: (metrics?: KeyboardMetrics) => void): void {
  const page = globalThis.window;
  if (!page) return;
  const report = (height: number) =>
    onChange(
      height > 0 && isTextField(page.document.activeElement)
        ? { screenX: 0, screenY: page.innerHeight - height, width: page.innerWidth, height }
        : undefined,
    );
  if (isKeyboardDrawn) {
    const follow = () => report(DRAWN_HEIGHT);
    page.document.addEventListener('focusin', follow);
    // Focus moving from one field to the next keeps the keyboard up.
    page.document.addEventListener('focusout', () => setTimeout(follow));
    return;
  }
  const viewport = page.visualViewport;
  viewport?.addEventListener('resize', () => {
    const hidden = Math.round(page.innerHeight - viewport.height * viewport.scale);
    report(hidden > LEAST_HEIGHT ? hidden : 0);
  });
}
