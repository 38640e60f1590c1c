import type { Splash } from './types/device';

const FADE = 250;

/** The page may bring a splash of its own: an element with the id "splash". */
function hide(): void {
  const page = globalThis.document?.getElementById('splash');
  if (!page) return;
  page.style.transition = `opacity ${FADE}ms`;
  page.style.opacity = '0';
  page.style.pointerEvents = 'none';
  setTimeout(() => page.remove(), FADE);
}

export const splash: Splash = { module: { hide } };
