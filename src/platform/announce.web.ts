let region: HTMLElement | undefined;

/** Screen readers hear of it there, and nothing else finds it. */
function createRegion(): HTMLElement {
  const host = document.body.appendChild(document.createElement('div'));
  host.style.cssText = 'position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)';
  const live = document.createElement('div');
  live.setAttribute('aria-live', 'polite');
  return host.attachShadow({ mode: 'closed' }).appendChild(live);
}

export function announce(text: string): void {
  region ??= createRegion();
  // The same words once more are news, too.
  region.replaceChildren(Object.assign(document.createElement('p'), { textContent: text }));
}
