// What only a browser's page knows and does. Elsewhere there is nothing of it.

export const pageOrigin: string | undefined = undefined;
export const openingLink: string | null = null;
export const userAgent: string | undefined = undefined;

export const preferredLanguages = (): readonly string[] => [];
export const isPageHidden = (): boolean => false;
export function setPageDirection(_direction: 'ltr' | 'rtl'): void {}

export function onPageVisibility(_listener: () => void): void {}
/** Tells when the device loses its connection and when it has one again. */
export function onConnectionChange(_listener: (isOnline: boolean) => void): void {}
export function onBackKey(_press: () => void): void {}

export function browserChoice<T extends string>(_name: string, _allowed: readonly T[], fallback: T): T {
  return fallback;
}
