import { preferredLanguages } from './browser';

/** The user's languages, the preferred one first. */
function languages(): string[] {
  const preferred = preferredLanguages();
  return preferred.length ? [...preferred] : [Intl.DateTimeFormat().resolvedOptions().locale || 'en'];
}

/** "de-AT" gives "AT", "zh-Hant-TW" gives "TW". */
function regionOf(tag: string): string | undefined {
  return tag.split('-').slice(1).find((part) => /^[A-Za-z]{2}$/.test(part))?.toUpperCase();
}

export const locale = {
  uses24HourClock: (): boolean =>
    Intl.DateTimeFormat(languages()[0], { hour: 'numeric' }).resolvedOptions().hour12 === false,
  /** Two-letter country of the device's region; nothing when it names none. */
  country: (): string | undefined => languages().map(regionOf).find(Boolean),
  languages,
};
