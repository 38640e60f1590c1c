const { document, location, navigator, window } = globalThis;
// Tests run on a made-up page.
const isRealPage = location !== undefined && location.origin !== 'null' && location.origin !== 'http://localhost';

/** Where the page came from: it serves everything that the app asks for. */
export const pageOrigin: string | undefined = isRealPage ? location.origin : undefined;

/** The page's address while the app loads; its start page is no link. */
export const openingLink: string | null = location && location.pathname !== '/' ? location.href : null;

export const userAgent: string | undefined = navigator?.userAgent;

export const preferredLanguages = (): readonly string[] => navigator?.languages ?? [];

export function setPageDirection(direction: 'ltr' | 'rtl'): void {
  if (document) document.documentElement.dir = direction;
}

export const isPageHidden = (): boolean => document?.visibilityState === 'hidden';

export function onPageVisibility(listener: () => void): void {
  document?.addEventListener('visibilitychange', listener);
}

/** Tells when the device loses its connection and when it has one again. */
export function onConnectionChange(listener: (isOnline: boolean) => void): void {
  window?.addEventListener('offline', () => listener(false));
  window?.addEventListener('online', () => listener(true));
}

/** Escape stands for the back button. Modals take theirs on the way up, so this hears the rest. */
export function onBackKey(press: () => void): void {
  window?.addEventListener('keyup', (event) => {
    if (event.key === 'Escape' && !event.isComposing && !event.defaultPrevented) press();
  });
}

/**
 * A choice made in the page's address (`?os=ios`) that later visits remember.
 * Anything else than an allowed value counts as no choice.
 */
export function browserChoice<T extends string>(name: string, allowed: readonly T[], fallback: T): T {
  const pick = (value: string | null | undefined) => allowed.find((item) => item === value);
  const storageKey = `corvane_${name}`;
  try {
    const asked = pick(new URLSearchParams(location?.search).get(name));
    if (asked) {
      globalThis.localStorage?.setItem(storageKey, asked);
      return asked;
    }
    return pick(globalThis.localStorage?.getItem(storageKey)) ?? fallback;
  } catch {
    return fallback;
  }
}
