const languages = (): string[] => [...(globalThis.navigator?.languages ?? ['en-US'])];

/** "de-AT" gives "AT", "zh-Hant-TW" gives "TW". */
function regionOf(tag: string): string | undefined {
  return tag.split('-').slice(1).find((part) => /^[A-Za-z]{2}$/.test(part))?.toUpperCase();
}

export const locale = {
  uses24HourClock: (): boolean =>
    Intl.DateTimeFormat(languages()[0], { hour: 'numeric' }).resolvedOptions().hour12 === false,
  country: (): string | undefined => languages().map(regionOf).find(Boolean),
  languages,
};
