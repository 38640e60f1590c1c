import { preferredLanguages } from './browser';

/** The user's languages, the preferred one first. */
function languages(): string[] {
  const preferred = preferredLanguages();
  return preferred.length ? [...preferred] : [Intl.DateTimeFormat().resolvedOptions().locale || 'en'];
}

/** "de-AT" gives "AT", "zh-Hant-TW" gives "TW". */
function regionOf(tag: string): string | undefined {
  return tag
    .split('-')
    .slice(1)
    .find((part) => /^[A-Za-z]{2}$/.test(part))
    ?.toUpperCase();
}

/** A browser's clock follows its language; asking it takes too long for every row of a list. */
const clocks = new Map<string | undefined, boolean>();

function uses24HourClock(): boolean {
  const [language] = languages();
  let answer = clocks.get(language);
  if (answer === undefined) {
    answer = Intl.DateTimeFormat(language, { hour: 'numeric' }).resolvedOptions().hour12 === false;
    clocks.set(language, answer);
  }
  return answer;
}

export const locale = {
  uses24HourClock,
  /** Two-letter country of the device's region; nothing when it names none. */
  country: (): string | undefined => languages().map(regionOf).find(Boolean),
  languages,
};
