import { getCalendars, getLocales } from 'expo-localization';

export const locale = {
  uses24HourClock: (): boolean => getCalendars()[0].uses24hourClock ?? false,
  /** Two-letter country of the device's region; nothing when it names none. */
  country: (): string | undefined => getLocales()[0].regionCode?.toUpperCase() ?? undefined,
  /** The user's languages, the preferred one first. */
  languages: (): string[] => getLocales().map(({ languageTag }) => languageTag),
};
